#pragma once

#include <filesystem>
#include <memory>
#include <string>

#include "framework/module.h"
#include "shell/modules.h"
#include "stage/stage.h"

namespace shell {

// The launcher: everything else on the stage is inside it. It shows the menu, lends the screen to the game
// that was tapped, and asks before the program ends.
class SWCClass : public stage::Clip, public framework::Launcher {
 public:
  explicit SWCClass(std::filesystem::path moduleFolder = programFolder());

  void showPopup() override;
  void trackScreen(const std::string& screen) override;
  void backBtn_Press() override;

 private:
  void checkOs();
  void handleActive();
  void callPause();
  void onOrientationChanging(stage::Happening& happening);

  void onDown(const stage::Happening& click);
  void loadSwf(const std::string& name);
  void readModule();
  void completeHandler();
  void loadFailed(const std::string& status, const std::string& reason);
  void showMenu();
  void showStatus(const std::string& text, bool failure = false);

  void onBackPressed(stage::Happening& key);
  void openExitScreen(const std::string& clip);
  void answerExitScreen(const std::string& clicked);
  void removeExitScreen();
  void closeGame(bool force = false);

  void answerPress(stage::Object& pressed);
  void answerRelease();

  const std::filesystem::path moduleFolder_;
  const std::shared_ptr<stage::Object> btn_Games, btn_back;  // live on while they are off the stage
  std::shared_ptr<framework::GameModule> loadedObject;
  std::string classname;
  bool isLoaded = false;  // from the tap on a game until it is left, or fails to start
  bool isActive = true;   // the player is here, not in another program
  int screenNumber = 0;

  std::shared_ptr<stage::Clip> exitScreen;
  bool canClick = false;  // the exit screen has come to rest
  std::weak_ptr<stage::Object> pressed_;
};

}  // namespace shell
