#include <gtest/gtest.h>

#include "links/settings.h"
#include "links/url_handler.h"
#include "stage/stage.h"
#include "tests/listening_host.h"

namespace {

using links::gamesurls;
using links::portals;

class LinksTest : public testing::Test {
 protected:
  ListeningHost host;
  stage::Stage stage{host};

  // What opens, in order, when the portal is in force.
  std::vector<std::string> opens(const std::string& portal, const std::function<void()>& press) {
    URLHandler::setPortal(portal);
    host.opened.clear();
    press();
    return host.opened;
  }
};

using Pages = std::vector<std::string>;

TEST_F(LinksTest, APortalChangesOnlyTheLinksItHas) {
  const auto all = [] {
    URLHandler::openAPKMoreGames();
    URLHandler::openMainSiteURL();
    URLHandler::openAddMoreGames();
    URLHandler::openFBURL();
  };
  const auto &gp = portals.at("GP"), &krv = portals.at("KRV");
  EXPECT_EQ(opens("GP", all), (Pages{gp.moreGames, gp.mainSite}));
  EXPECT_EQ(opens("KRV", all), (Pages{krv.moreGames, krv.mainSite, krv.addGames, krv.social}));
  EXPECT_EQ(opens("GP", all), (Pages{gp.moreGames, gp.mainSite, krv.addGames, krv.social}));
  EXPECT_EQ(opens("elsewhere", all), (Pages{gp.moreGames, gp.mainSite, krv.addGames, krv.social}));
}

TEST_F(LinksTest, AnotherGameIsLookedUpByKeyAndPortal) {
  const struct {
    std::string portal, game, page;
  } cases[] = {
      {"GP", "LumoSnuffo", gamesurls.at("LumoSnuffo").at("GP")},
      {"KRV", "LumoSnuffo", gamesurls.at("LumoSnuffo").at("KRV")},
      {"AZS", "LumoBlinket", portals.at("AZS").moreGames},  // no page there
      {"QNW", "LumoOther4", portals.at("QNW").moreGames},   // in stores only
      {"GP", "LumoGingo", portals.at("GP").moreGames},      // no such key
      {"GP", "lumosnuffo", portals.at("GP").moreGames},
  };
  for (auto& [portal, game, page] : cases)
    EXPECT_EQ(opens(portal, [&, game = game] { URLHandler::getGameLink(game); }), Pages{page})
        << game << " on " << portal;
}

TEST_F(LinksTest, AStoresButtonLeadsToThatStoreFromEverywhere) {
  const auto& molvy = gamesurls.at("LumoMolvy");
  const std::string &google = portals.at("GP").moreGames, &apple = portals.at("APPS").moreGames;
  const auto press = [](const std::string& game) {
    return [game] {
      URLHandler::openGooglePlayBtn(game);
      URLHandler::openApplePlayBtn(game);
    };
  };
  EXPECT_EQ(opens("KRV", press("LumoMolvy")), (Pages{molvy.at("GP"), molvy.at("APPS")}));
  EXPECT_EQ(opens("KRV", press("LumoOther3")), (Pages{gamesurls.at("LumoOther3").at("GP"), apple}));
  EXPECT_EQ(opens("KRV", press("LumoGingo")), (Pages{google, apple}));
  host.refused = molvy.at("GP");
  EXPECT_EQ(opens("KRV", press("LumoMolvy")), (Pages{google, molvy.at("APPS")}));
}

}  // namespace
