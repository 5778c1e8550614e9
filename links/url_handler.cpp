#include "links/url_handler.h"

#include "links/settings.h"
#include "stage/stage.h"

namespace {

std::string PORTAL;
links::Portal current;

bool open(const std::string& address) {
  return !address.empty() && stage::Stage::the().host().openLink(address);
}

std::string gameLink(const std::string& game, const std::string& portal) {
  const auto cells = links::gamesurls.find(game);
  if (cells == links::gamesurls.end()) return "";
  const auto cell = cells->second.find(portal);
  return cell == cells->second.end() ? "" : cell->second;
}

}  // namespace

void URLHandler::setPortal(const std::string& portalName) {
  PORTAL = portalName;
  const auto portal = links::portals.find(portalName);
  if (portal == links::portals.end()) return;
  for (const auto link : {&links::Portal::moreGames, &links::Portal::addGames, &links::Portal::mainSite,
                          &links::Portal::social})
    if (!(portal->second.*link).empty()) current.*link = portal->second.*link;
}

void URLHandler::openSiteURL() { open(links::makersSite); }
void URLHandler::openMainSiteURL() { open(current.mainSite); }
void URLHandler::openAPKMoreGames() { open(current.moreGames); }
void URLHandler::openAddMoreGames() { open(current.addGames); }
void URLHandler::openFBURL() { open(current.social); }

void URLHandler::getGameLink(const std::string& gamename) {
  const std::string link = gameLink(gamename, PORTAL);
  open(link.empty() ? current.moreGames : link);
}

void URLHandler::openGooglePlayBtn(const std::string& gamename) {
  if (!open(gameLink(gamename, "GP"))) open(links::portals.at("GP").moreGames);
}

void URLHandler::openApplePlayBtn(const std::string& gamename) {
  const std::string link = gameLink(gamename, "APPS");
  open(link.empty() ? links::portals.at("APPS").moreGames : link);
}
