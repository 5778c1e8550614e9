# add_game(FOLDER): one module from all that is in the folder. games/molvy becomes Molvy.so, beside the program.

function(add_game folder)
  cmake_path(GET folder FILENAME name)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${folder}/*.cpp)
  if(NOT sources)  # drawn before it is written
    bake_folder(${name} ${folder} ${CMAKE_BINARY_DIR}/art/${name}.pack)
    return()
  endif()

  string(SUBSTRING ${name} 0 1 initial)
  string(TOUPPER ${initial} initial)
  string(SUBSTRING ${name} 1 -1 rest)
  add_library(${name} SHARED ${sources})
  set_target_properties(${name} PROPERTIES PREFIX "" OUTPUT_NAME ${initial}${rest})
  target_link_libraries(${name} PUBLIC libsorbelle)
  target_link_options(${name} PRIVATE -Wl,--no-undefined)
  add_art(${name} ${folder})
  if(TARGET proof-${name})
    add_dependencies(${name} proof-${name})
  endif()
endfunction()
