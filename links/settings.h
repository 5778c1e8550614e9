#pragma once

#include <map>
#include <string>

// Where the links lead. All values stand in settings.cpp.
namespace links {

// What a portal changes when it comes into force; an empty link stays as it was.
struct Portal {
  std::string moreGames, addGames, mainSite, social;
};
extern const std::map<std::string, Portal> portals;

extern const std::string makersSite, portalHome, portalSocial, heroinesSite, heroinesSocial, videoPage;

// The other-games table: game key, then portal code. An empty or missing cell is no link.
using Cells = std::map<std::string, std::string>;
extern const std::map<std::string, Cells> gamesurls;

}  // namespace links
