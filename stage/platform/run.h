#pragma once

#include <functional>
#include <string>

namespace stage {

class Stage;

struct Application {
  std::string title;
  std::string analyticsProperty;  // empty: no analytics
  std::function<void(Stage&)> begin;
};

// Opens the window and plays until the game or the player ends it. The result is for main() to return.
int run(const Application& application);

}  // namespace stage
