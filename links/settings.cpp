#include "links/settings.h"

namespace links {

// None of these addresses exists: whoever publishes the games fills in their own.

const std::string makersSite = "https://maker.example.com/";
const std::string portalHome = "https://portal.example.com/";
const std::string portalSocial = "https://social.example.com/portal";
const std::string heroinesSite = "https://pemsy.example.com/";
const std::string heroinesSocial = "https://social.example.com/pemsy";
const std::string videoPage = "https://videos.example.com/pemsy";

const std::map<std::string, Portal> portals = {
    {"KRV",
     {.moreGames = portalHome + "pemsy",
      .addGames = portalHome + "download",
      .mainSite = portalHome,
      .social = portalSocial}},
    {"QNW",
     {.moreGames = heroinesSite + "games",
      .addGames = heroinesSite + "download",
      .mainSite = heroinesSite,
      .social = heroinesSocial}},
    {"GP", {.moreGames = "https://gp.example.com/maker", .mainSite = heroinesSite}},
    {"APPS", {.moreGames = "https://apps.example.com/maker", .mainSite = heroinesSite}},
    {"AZS", {.moreGames = "https://azs.example.com/maker", .mainSite = heroinesSite}},
};

static Cells cells(const char* krv, const char* qnw, const char* gp, const char* apps, const char* azs) {
  const auto link = [](const std::string& site, const std::string& page) {
    return page.empty() ? "" : site + page;
  };
  return {{"KRV", link(portalHome, krv)},
          {"QNW", link(heroinesSite, qnw)},
          {"GP", link("https://gp.example.com/", gp)},
          {"APPS", link("https://apps.example.com/", apps)},
          {"AZS", link("https://azs.example.com/", azs)}};
}

// The page of each game on the two web sites and in the three stores; none where it has no page.
const std::map<std::string, Cells> gamesurls = {
    {"LumoMolvy", cells("molvy", "molvy", "molvy", "molvy", "molvy")},
    {"LumoStethra", cells("stethra", "stethra", "stethra", "stethra", "stethra")},
    {"LumoBlinket", cells("blinket", "blinket", "blinket", "blinket", "")},
    {"LumoSnuffo", cells("snuffo", "snuffo", "snuffo", "snuffo", "snuffo")},
    {"LumoSplintor", cells("splintor", "splintor", "splintor", "splintor", "splintor")},
    {"LumoKneebo", cells("kneebo", "kneebo", "kneebo", "kneebo", "kneebo")},
    {"LumoPawsel", cells("pawsel", "pawsel", "pawsel", "pawsel", "pawsel")},
    {"LumoRashby", cells("rashby", "rashby", "rashby", "rashby", "rashby")},
    {"LumoTummox", cells("tummox", "tummox", "tummox", "tummox", "tummox")},

    // Other products of the maker, which a few buttons lead to.
    {"LumoOther1", cells("other1", "other1", "other1", "other1", "other1")},
    {"LumoOther2", cells("other2", "other2", "other2", "other2", "other2")},
    {"LumoOther3", cells("other3", "other3", "other3", "", "")},
    {"LumoOther4", cells("", "", "other4", "other4", "other4")},
    {"LumoOther5", cells("", "", "other5", "other5", "other5")},
    {"LumoOther6", cells("other6", "other6", "other6", "other6", "other6")},
    {"LumoOther7", cells("other7", "other7", "other7", "other7", "other7")},
};

}  // namespace links
