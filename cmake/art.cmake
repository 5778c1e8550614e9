# add_art(TARGET FOLDER): bakes the drawings, clips and sounds of a folder into one pack and puts it into the
# target, where `#include "art/NAME.h"` declares NAME::art(). NAME is the folder's own name.

add_custom_target(art)  # all packs

function(add_art target folder)
  cmake_path(ABSOLUTE_PATH folder NORMALIZE)
  cmake_path(GET folder FILENAME name)
  set(pack ${CMAKE_BINARY_DIR}/art/${name}.pack)
  if(BAKED_ART)
    set(pack ${BAKED_ART}/${name}.pack)
  endif()
  bake_folder(${name} ${folder} ${pack})

  set(base "&cast::art()")
  if(name STREQUAL cast)
    set(base nullptr)
  endif()
  configure_file(${CMAKE_SOURCE_DIR}/cmake/art.h.in ${CMAKE_BINARY_DIR}/art/${name}.h)
  configure_file(${CMAKE_SOURCE_DIR}/cmake/art.cpp.in ${CMAKE_BINARY_DIR}/art/${name}.cpp)
  set_source_files_properties(${CMAKE_BINARY_DIR}/art/${name}.cpp PROPERTIES OBJECT_DEPENDS ${pack})
  target_sources(${target} PRIVATE ${CMAKE_BINARY_DIR}/art/${name}.cpp)
endfunction()

function(bake_folder name folder pack)
  if(BAKED_ART)
    return()
  endif()
  set(parts ${CMAKE_BINARY_DIR}/art/${name})
  file(GLOB drawings CONFIGURE_DEPENDS ${folder}/pictures/*.svg ${folder}/figures/*.svg)
  file(GLOB sounds CONFIGURE_DEPENDS ${folder}/sounds/*.snd ${folder}/sounds/*.abc)
  file(GLOB_RECURSE texts CONFIGURE_DEPENDS ${folder}/*.xml)
  set(inputs ${texts})
  set(depends ${texts})

  foreach(drawing ${drawings})
    cmake_path(RELATIVE_PATH drawing BASE_DIRECTORY ${folder} OUTPUT_VARIABLE file)
    set(baked ${parts}/${file}.pack)
    cmake_path(GET baked PARENT_PATH place)
    file(MAKE_DIRECTORY ${place})
    add_custom_command(OUTPUT ${baked} COMMAND bake pictures ${drawing} ${baked} DEPENDS bake ${drawing}
                       COMMENT "Drawing ${name}/${file}" VERBATIM)
    list(APPEND inputs ${baked})
    list(APPEND depends ${baked})
  endforeach()

  # One source makes many recordings: a folder of its own, and a stamp that it is complete.
  # What shared.snd doesn't describe is the cast's.
  set(names ${CMAKE_SOURCE_DIR}/tools/sound-names.txt)
  file(GLOB cast_sounds CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/cast/sounds/*.snd)
  foreach(sound ${sounds})
    cmake_path(GET sound FILENAME file)
    set(shared)
    if(file STREQUAL shared.snd)
      set(shared ${cast_sounds})
    endif()
    set(recorded ${parts}/sounds/${file})
    add_custom_command(OUTPUT ${recorded}.done
                       COMMAND ${CMAKE_COMMAND} -E rm -rf ${recorded}
                       COMMAND mksound ${recorded} ${names} ${sound} ${shared}
                       COMMAND ${CMAKE_COMMAND} -E touch ${recorded}.done
                       DEPENDS mksound ${names} ${sound} ${shared} COMMENT "Recording ${name}/sounds/${file}" VERBATIM)
    list(APPEND inputs ${recorded})
    list(APPEND depends ${recorded}.done)
  endforeach()

  if(name STREQUAL cast)
    add_custom_command(OUTPUT ${parts}/letters.pack COMMAND bake glyphs ${parts}/letters.pack DEPENDS bake
                       COMMENT "Drawing letters" VERBATIM)
    list(APPEND inputs ${parts}/letters.pack)
    list(APPEND depends ${parts}/letters.pack)
  endif()

  add_custom_command(OUTPUT ${pack} COMMAND bake pack ${pack} ${inputs} DEPENDS bake ${depends}
                     COMMENT "Packing ${name}" VERBATIM)
  add_custom_target(art-${name} DEPENDS ${pack})
  add_dependencies(art art-${name})

  add_custom_command(OUTPUT ${pack}.read COMMAND proofread ${pack} COMMAND ${CMAKE_COMMAND} -E touch ${pack}.read
                     DEPENDS proofread libsorbelle ${pack} COMMENT "Proofreading ${name}" VERBATIM)
  add_custom_target(proof-${name} ALL DEPENDS ${pack}.read)
  add_dependencies(playable proof-${name})
endfunction()
