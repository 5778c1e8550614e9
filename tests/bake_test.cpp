// Runs the program that bakes the art on small drawings.
#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>

#include "stage/library.h"

namespace {

using std::string;

class BakeTest : public testing::Test {
 protected:
  string folder = testing::TempDir() + "bakeXXXXXX";

  BakeTest() { mkdtemp(folder.data()); }
  ~BakeTest() override { std::filesystem::remove_all(folder); }

  void write(const string& file, const string& text) { std::ofstream(folder + "/" + file) << text; }
  string read(const string& file) {
    std::ifstream in(folder + "/" + file, std::ios::binary);
    return {std::istreambuf_iterator<char>(in), {}};
  }
  // What it complained of; empty if all went well.
  string bake(const string& task) {
    const string command = "cd " + folder + " && " BAKE " " + task + " 2> complaint";
    const bool failed = std::system(command.c_str()) != 0;
    return failed ? "failed: " + read("complaint") : read("complaint");
  }
};

TEST_F(BakeTest, PicturesLieAroundTheirOrigin) {
  write("toys.svg", R"svg(<svg xmlns="http://www.w3.org/2000/svg" width="50" height="50">
    <defs><linearGradient id="brick"><stop stop-color="#f00"/></linearGradient></defs>
    <g id="brick" transform="translate(45,20)">
      <rect x="-10" y="-5" width="30" height="10" fill="url(#brick)" opacity=".5"/>
    </g></svg>)svg");
  write("level1.xml", R"(<clips><clip name="Brick_1"><picture is="toys/brick"/></clip></clips>)");
  ASSERT_EQ(bake("pictures toys.svg toys.pack"), "");
  ASSERT_EQ(bake("pack all.pack toys.pack level1.xml"), "");

  const string pack = read("all.pack");
  const stage::Library library(reinterpret_cast<const uint8_t*>(pack.data()), pack.size());
  EXPECT_NE(library.clipArt("Brick_1"), nullptr);
  const stage::Picture* brick = library.picture("toys/brick");
  ASSERT_NE(brick, nullptr);
  EXPECT_EQ(brick->box, (stage::Rect{-10, -5, 30, 10}));
  const stage::Pixels& pixels = brick->pixels();
  EXPECT_EQ(pixels.width, 60);
  EXPECT_EQ(pixels.height, 20);
  for (const uint32_t colour : pixels.colours) ASSERT_EQ(colour, 0x80800000);
}

TEST_F(BakeTest, SaysWhatIsWrongAndWhere) {
  const struct {
    string drawing, complaint;
  } cases[] = {
      {"<g id='ball'>\n<circle r='9'></g>", "toys.svg:3: Start-end tags mismatch"},
      {"<g id='ball'>\n<circle r='9' fill='url(#red)'/></g>", "toys.svg:3: no id=\"red\""},
      {"<g id='ball' transform='scale(2)'><circle r='9'/></g>",
       "toys.svg:2: toys/ball: a top-level group may only"},
      {"<g id='ball'/>", "toys.svg:2: toys/ball: nothing is drawn"},
      {"<circle r='9'/>", "toys.svg: no top-level <g"},
  };
  for (const auto& [drawing, complaint] : cases) {
    write("toys.svg",
          "<svg xmlns='http://www.w3.org/2000/svg' width='50' height='50'>\n" + drawing + "</svg>");
    EXPECT_TRUE(bake("pictures toys.svg toys.pack").starts_with("failed: " + complaint)) << read("complaint");
  }
}

TEST_F(BakeTest, TwoOfANameAreAMistake) {
  std::filesystem::create_directories(folder + "/sounds");
  write("pop.opus", "one"), write("sounds/pop.opus", "another");
  EXPECT_EQ(bake("pack all.pack pop.opus sounds"), "failed: \"pop\" is there twice: rename one\n");
}

}  // namespace
