#include "stage/contents.h"

#include <sstream>
#include <stdexcept>

namespace stage {

void fail(const std::string& what) { throw std::runtime_error(what); }

std::string describe(pugi::xml_node node) {
  std::ostringstream text;
  node.print(text, "", pugi::format_raw | pugi::format_no_declaration);
  return text.str().substr(0, 120);
}

pugi::xml_document parse(const std::string& xml) {
  pugi::xml_document document;
  if (const auto result = document.load_string(xml.c_str()); !result)
    fail(std::string(result.description()) + " near " + xml.substr(size_t(result.offset), 60));
  return document;
}

Posture readPosture(pugi::xml_node node, const Posture& base) {
  Posture p = base;
  const auto scale = node.attribute("scale");
  if (scale) p.scaleX = p.scaleY = scale.as_double();
  p.x = node.attribute("x").as_double(p.x);
  p.y = node.attribute("y").as_double(p.y);
  p.scaleX = node.attribute("scaleX").as_double(p.scaleX);
  p.scaleY = node.attribute("scaleY").as_double(p.scaleY);
  p.rotation = node.attribute("rotate").as_double(node.attribute("turn").as_double(p.rotation));
  p.alpha = node.attribute("alpha").as_double(p.alpha);
  return p;
}

std::vector<double> readNumbers(const char* text) {
  std::istringstream in(text);
  return {std::istream_iterator<double>(in), {}};
}

std::optional<Point> readPoint(pugi::xml_attribute text) {
  const auto numbers = readNumbers(text.value());
  return numbers.size() == 2 ? std::optional<Point>({numbers[0], numbers[1]}) : std::nullopt;
}

std::vector<std::string> readWords(const char* text) {
  std::istringstream in(text);
  return {std::istream_iterator<std::string>(in), {}};
}

}  // namespace stage
