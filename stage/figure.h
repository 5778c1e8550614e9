#pragma once

#include <map>
#include <string>
#include <vector>

#include "stage/clip.h"

namespace stage {

// A figure's part: a picture around its joint, and the parts that turn with it.
struct FigurePart {
  enum class Kind { part, face, hand, clothes } kind = Kind::part;
  std::string name;
  const Picture* picture = nullptr;
  Posture posture;
  bool behind = false;  // drawn behind its holder's own picture
  std::vector<FigurePart> parts;
};

struct FigureArt {
  std::string name;
  std::map<std::string, FigurePart, std::less<>> poses;
  std::map<std::string, std::vector<const Picture*>, std::less<>> faces;  // eyes, brows, mouth, extras
};

// Joints' way through one loop, as offsets to whatever pose the figure is in.
struct Gesture {
  struct Track {
    std::string joint;
    std::vector<double> x, y, turn, scaleX, scaleY;
    std::vector<std::string> faces;
  };
  std::string name;
  int length = 30;
  std::string hand = "handR";
  std::vector<Track> tracks;
};

// What a clip's art asks of a figure.
struct Acting {
  std::string pose, face;
  const Gesture* gesture = nullptr;
  const Picture* holds = nullptr;
  std::string hand;  // none: the gesture's
  const Picture* wears = nullptr;
  int length = 0;  // of the gesture's loop in frames; 0: its own
};

// A person or an animal put together from parts, going through a gesture over and over.
class Figure : public Clip {
 public:
  Figure(const FigureArt& art, Acting acting);

  const FigureArt& figureArt() const { return art_; }
  void reached(int frame) override;

 private:
  struct Joint {
    Object* object;
    Posture pose;
  };

  void build(Object& holder, const FigurePart& part);
  void setFace(const std::string& face);

  const FigureArt& art_;
  const Acting acting_;
  std::string face_;
  Object* faceHolder_ = nullptr;
  std::map<std::string, Joint, std::less<>> joints_;
};

}  // namespace stage
