// Turns drawings, letters, clips and recordings into the packs that the stage reads:
//   bake pictures FILE.svg OUT     every top-level group with an id, as a picture
//   bake glyphs OUT                the letters of text fields
//   bake pack OUT INPUT...         all of it in one: packs, .xml and .opus files, and folders of them
#include <cairo-ft.h>
#include <librsvg/rsvg.h>
#include <webp/encode.h>

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <iterator>
#include <pugixml.hpp>
#include <regex>
#include <set>
#include <sstream>
#include <stdexcept>
#include <string>
#include <vector>

#include "stage/pack.h"

namespace {

namespace fs = std::filesystem;
using std::string;

constexpr double pixelsPerUnit = 2, pixelsPerLetter = 64;
constexpr const char* letterFont = "/usr/share/fonts/opentype/comic-neue/ComicNeue-Bold.otf";

[[noreturn]] void fail(const string& what) { throw std::runtime_error(what); }

// --- packs

using Kind = stage::PackEntry::Kind;
using Box = stage::Rect;

struct Entry {
  Kind kind;
  string name;
  Box box;
  string data;
};

template <class T>
void put(string& out, T value) {
  out.append(reinterpret_cast<const char*>(&value), sizeof value);
}

void writePack(const string& path, const std::vector<Entry>& entries) {
  size_t offset = 8;
  for (const Entry& e : entries) offset += 1 + 2 + e.name.size() + sizeof(Box) + 8;
  string pack = "SORB", data;
  put(pack, uint32_t(entries.size()));
  for (const Entry& e : entries) {
    put(pack, e.kind);
    put(pack, uint16_t(e.name.size()));
    pack += e.name;
    put(pack, e.box);
    put(pack, uint32_t(offset + data.size()));
    put(pack, uint32_t(e.data.size()));
    data += e.data;
  }
  if (offset + data.size() > UINT32_MAX) fail(path + ": more than a pack can hold");
  std::ofstream file(path, std::ios::binary);
  file << pack << data;
  if (!file.flush()) fail("cannot write " + path);
}

string readFile(const string& path) {
  std::ifstream file(path, std::ios::binary);
  if (!file) fail("cannot read " + path);
  return {std::istreambuf_iterator<char>(file), {}};
}

void addPack(std::vector<Entry>& entries, const string& path) try {
  const string pack = readFile(path);
  for (auto& e : stage::readPack(pack)) entries.push_back({e.kind, e.name, e.box, string(e.data)});
} catch (const std::runtime_error& e) {
  fail(path + ": " + e.what());
}

// --- pixels

struct Canvas {
  cairo_surface_t* surface;
  cairo_t* cairo;

  Canvas(int width, int height)
      : surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height)),
        cairo(cairo_create(surface)) {}
  Canvas(const Canvas&) = delete;
  ~Canvas() { cairo_destroy(cairo), cairo_surface_destroy(surface); }

  uint32_t colour(int x, int y) const {
    const uint8_t* row = cairo_image_surface_get_data(surface) + y * cairo_image_surface_get_stride(surface);
    uint32_t value;
    std::memcpy(&value, row + 4 * x, 4);
    return value;
  }
};

struct Crop {
  int x, y, width, height;
};

Crop drawnArea(const Canvas& canvas) {
  cairo_surface_flush(canvas.surface);
  int left = INT32_MAX, top = INT32_MAX, right = -1, bottom = -1;
  for (int y = 0; y < cairo_image_surface_get_height(canvas.surface); y++)
    for (int x = 0; x < cairo_image_surface_get_width(canvas.surface); x++)
      if (canvas.colour(x, y) >> 24) {
        left = std::min(left, x), right = std::max(right, x);
        top = std::min(top, y), bottom = std::max(bottom, y);
      }
  if (right < 0) return {};
  return {left, top, right - left + 1, bottom - top + 1};
}

uint32_t withoutPremultiplying(uint32_t colour) {
  const uint32_t alpha = colour >> 24;
  if (alpha == 0 || alpha == 255) return colour;
  uint32_t plain = alpha << 24;
  for (int shift : {0, 8, 16})
    plain |= std::min(255u, ((colour >> shift & 255) * 255 + alpha / 2) / alpha) << shift;
  return plain;
}

string packed(const Canvas& canvas, const Crop& crop) {
  WebPConfig config;
  WebPPicture picture;
  WebPMemoryWriter writer;
  WebPMemoryWriterInit(&writer);
  if (!WebPConfigInit(&config) || !WebPConfigLosslessPreset(&config, 1) || !WebPPictureInit(&picture))
    fail("the WebP library does not fit");
  picture.use_argb = 1;
  picture.width = crop.width, picture.height = crop.height;
  picture.writer = WebPMemoryWrite, picture.custom_ptr = &writer;
  if (!WebPPictureAlloc(&picture)) fail("no memory");
  for (int y = 0; y < crop.height; y++)
    for (int x = 0; x < crop.width; x++)
      picture.argb[y * picture.argb_stride + x] =
          withoutPremultiplying(canvas.colour(crop.x + x, crop.y + y));
  const bool done = WebPEncode(&config, &picture);
  string data(reinterpret_cast<const char*>(writer.mem), writer.size);
  WebPPictureFree(&picture), WebPMemoryWriterClear(&writer);
  if (!done)
    fail("cannot pack " + std::to_string(crop.width) + " by " + std::to_string(crop.height) + " pixels");
  return data;
}

// --- drawings

string place(const string& text, size_t offset) {
  return ":" +
         std::to_string(1 +
                        std::count(text.begin(), text.begin() + long(std::min(offset, text.size())), '\n')) +
         ": ";
}

pugi::xml_document parsed(const string& path, const string& text) {
  pugi::xml_document document;
  const auto result =
      document.load_buffer(text.data(), text.size(), pugi::parse_default | pugi::parse_ws_pcdata);
  if (!result) fail(path + place(text, size_t(result.offset)) + result.description());
  return document;
}

// What a drawing refers to and doesn't have would silently be left out of the picture.
void checkReferences(const string& path, const string& text, const pugi::xml_document& document) {
  auto complain = [&](pugi::xml_node node, const string& what) {
    fail(path + place(text, size_t(node.offset_debug())) + what);
  };
  std::set<string> ids;
  for (const auto& found : document.select_nodes("//@id"))
    if (!ids.insert(found.attribute().value()).second)
      complain(found.parent(), "a second " + string(found.attribute().value()));

  for (const auto& found : document.select_nodes("//@*")) {
    const string value = found.attribute().value();
    const bool link = string(found.attribute().name()).ends_with("href");
    const size_t url = value.find("url(#");
    if (!link && url == string::npos) continue;
    const string wanted = link ? value.substr(1) : value.substr(url + 5, value.find(')', url) - url - 5);
    if (!ids.contains(wanted)) complain(found.parent(), "no id=\"" + wanted + "\" in this file");
  }
}

// What the drawing program shows of its document: a window in design units, and how many pixels that is.
class Sheet {
 public:
  Sheet(pugi::xml_document& document, const RsvgRectangle& window, double scale)
      : viewport_{0, 0, window.width * scale, window.height * scale} {
    pugi::xml_node root = document.child("svg");
    std::ostringstream viewBox, text;
    viewBox << window.x << ' ' << window.y << ' ' << window.width << ' ' << window.height;
    for (const char* name : {"width", "height", "viewBox"}) root.remove_attribute(name);
    root.append_attribute("viewBox") = viewBox.str().c_str();
    document.save(text, "", pugi::format_raw);
    const string source = text.str();
    svg_ = rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(source.data()), source.size(), &error_);
    check(svg_);
  }
  Sheet(const Sheet&) = delete;
  ~Sheet() { g_object_unref(svg_); }

  RsvgRectangle inkOf(const string& id) {
    RsvgRectangle ink;
    check(rsvg_handle_get_geometry_for_layer(svg_, ("#" + id).c_str(), &viewport_, &ink, nullptr, &error_));
    return ink;
  }
  void draw(const string& id, const Canvas& canvas) {
    check(rsvg_handle_render_layer(svg_, canvas.cairo, ("#" + id).c_str(), &viewport_, &error_));
  }

 private:
  void check(bool fine) {
    if (!fine) fail(error_->message);
  }

  RsvgHandle* svg_;
  RsvgRectangle viewport_;
  GError* error_ = nullptr;
};

Entry drawPicture(pugi::xml_document& document, const string& id, const RsvgRectangle& ink,
                  double pixelsPerUnit) {
  // The origin lies on a pixel's corner, so that pictures drawn at whole units stay sharp. What is half
  // transparent is cut off at the window's edge, so the window has to hold all of the picture.
  const int left = int(std::floor(ink.x * pixelsPerUnit)) - 1;
  const int top = int(std::floor(ink.y * pixelsPerUnit)) - 1;
  const int width = int(std::ceil(ink.width * pixelsPerUnit)) + 3;
  const int height = int(std::ceil(ink.height * pixelsPerUnit)) + 3;
  const Canvas canvas(width, height);
  Sheet(document, {left / pixelsPerUnit, top / pixelsPerUnit, width / pixelsPerUnit, height / pixelsPerUnit},
        pixelsPerUnit)
      .draw(id, canvas);

  const Crop crop = drawnArea(canvas);
  if (crop.width == 0) fail("nothing is drawn in it");
  const Box box{(left + crop.x) / pixelsPerUnit, (top + crop.y) / pixelsPerUnit, crop.width / pixelsPerUnit,
                crop.height / pixelsPerUnit};
  return {Kind::picture, id, box, packed(canvas, crop)};
}

std::vector<Entry> bakePictures(const string& path) {
  const string text = readFile(path), file = fs::path(path).stem();
  pugi::xml_document document = parsed(path, text);
  const auto complain = [&](pugi::xml_node group, const string& what) {
    fail(path + place(text, size_t(group.offset_debug())) + group.attribute("id").value() + ": " + what);
  };

  // Each picture gets its full name, so that it may be called like a gradient, and moves to its origin.
  std::vector<pugi::xml_node> groups;
  for (pugi::xml_node group : document.child("svg").children("g")) {
    auto id = group.attribute("id");
    if (!id) continue;
    id = (file + "/" + id.value()).c_str();
    const string transform = group.attribute("transform").value();
    if (!transform.empty() && !std::regex_match(transform, std::regex(R"(\s*translate\([^()]*\)\s*)")))
      complain(group, "a top-level group may only be moved by translate(x,y)");
    group.remove_attribute("transform");
    groups.push_back(group);
  }
  if (groups.empty()) fail(path + ": no top-level <g id=\"...\">, so no picture");
  checkReferences(path, text, document);

  std::vector<Entry> entries;
  const double enlargedAll = document.child("svg").attribute("enlarged").as_double(1);
  Sheet all(document, {0, 0, 1000, 1000}, 1);
  for (const pugi::xml_node group : groups) {
    const string id = group.attribute("id").value();
    try {
      const double enlarged = group.attribute("enlarged").as_double(enlargedAll);
      entries.push_back(drawPicture(document, id, all.inkOf(id), pixelsPerUnit * enlarged));
    } catch (const std::exception& e) {
      complain(group, e.what());
    }
  }
  return entries;
}

// --- letters

std::vector<Entry> bakeGlyphs() {
  FT_Library library;
  FT_Face face;
  if (FT_Init_FreeType(&library) || FT_New_Face(library, letterFont, 0, &face))
    fail(string("cannot read the font ") + letterFont);
  cairo_font_face_t* font = cairo_ft_font_face_create_for_ft_face(face, FT_LOAD_NO_HINTING);

  std::vector<Entry> entries;
  for (char c = ' '; c <= '~'; c++) {
    const int size = int(pixelsPerLetter), originX = size, originY = 2 * size;
    const Canvas canvas(3 * size, 3 * size);
    cairo_set_font_face(canvas.cairo, font);
    cairo_set_font_size(canvas.cairo, size);
    cairo_set_source_rgb(canvas.cairo, 1, 1, 1);
    cairo_move_to(canvas.cairo, originX, originY);
    const string letter(1, c), name = "glyph/" + letter;
    cairo_text_extents_t extents;
    cairo_text_extents(canvas.cairo, letter.c_str(), &extents);
    cairo_show_text(canvas.cairo, letter.c_str());

    entries.push_back({Kind::advance, name, {0, 0, extents.x_advance / size, 0}, {}});
    const Crop crop = drawnArea(canvas);
    if (crop.width == 0) continue;
    const Box box{(crop.x - originX) / pixelsPerLetter, (crop.y - originY) / pixelsPerLetter,
                  crop.width / pixelsPerLetter, crop.height / pixelsPerLetter};
    entries.push_back({Kind::glyph, name, box, packed(canvas, crop)});
  }
  return entries;
}

// --- everything together

void gather(const fs::path& path, std::vector<Entry>& entries) {
  if (fs::is_directory(path)) {
    const std::set<fs::path> inside(fs::directory_iterator(path), {});
    for (const fs::path& file : inside) gather(file, entries);
  } else if (path.extension() == ".pack") {
    addPack(entries, path);
  } else if (path.extension() == ".opus") {
    entries.push_back({Kind::recording, path.stem(), {}, readFile(path)});
  } else if (path.extension() == ".xml") {
    const string text = readFile(path);
    parsed(path, text);
    const bool figure = path.parent_path().filename() == "figures";
    entries.push_back({figure ? Kind::figure : Kind::clips, path.stem(), {}, text});
  }
}

std::vector<Entry> bakePack(const std::vector<string>& inputs) {
  std::vector<Entry> entries;
  for (const string& input : inputs) gather(input, entries);
  std::set<std::pair<Kind, string>> names;
  for (const Entry& e : entries)
    if (!names.emplace(e.kind, e.name).second) fail("\"" + e.name + "\" is there twice: rename one");
  return entries;
}

}  // namespace

int main(int count, char** words) try {
  const std::vector<string> inputs(words + 1, words + count);
  const string task = inputs.empty() ? "" : inputs[0];
  if (task == "pictures" && inputs.size() == 3)
    writePack(inputs[2], bakePictures(inputs[1]));
  else if (task == "glyphs" && inputs.size() == 2)
    writePack(inputs[1], bakeGlyphs());
  else if (task == "pack" && inputs.size() >= 2)
    writePack(inputs[1], bakePack({inputs.begin() + 2, inputs.end()}));
  else
    fail("use: bake pictures FILE.svg OUT | bake glyphs OUT | bake pack OUT INPUT...");
} catch (const std::exception& e) {
  std::cerr << e.what() << "\n";
  return 1;
}
