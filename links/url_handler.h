#pragma once

#include <string>

// Opens pages outside the application. Which ones depends on the portal through which it was published. All
// games share one portal, and a link that the platform refuses just does not open.
class URLHandler {
 public:
  static void setPortal(const std::string& portalName);

  static void openSiteURL();  // the maker's
  static void openMainSiteURL();
  static void openAPKMoreGames();
  static void openAddMoreGames();
  static void openFBURL();

  // Another game's page, by its key in the other-games table: on the portal, or in one store wherever we are.
  static void getGameLink(const std::string& gamename);
  static void openGooglePlayBtn(const std::string& gamename);
  static void openApplePlayBtn(const std::string& gamename);
};
