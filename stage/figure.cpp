#include "stage/figure.h"

#include "stage/things.h"

namespace stage {

namespace {

const ClipArt& timeline(int length) {
  static std::map<int, ClipArt> all;
  ClipArt& art = all[length];
  art.length = length;
  return art;
}

// The value at t (0 to 1) of keys spread evenly over the loop.
double along(const std::vector<double>& keys, double t, double otherwise) {
  if (keys.empty()) return otherwise;
  const double at = t * double(keys.size() - 1);
  const size_t last = std::min(size_t(at), keys.size() - 1), next = std::min(last + 1, keys.size() - 1);
  const double part = at - double(last), smooth = part * part * (3 - 2 * part);
  return keys[last] + (keys[next] - keys[last]) * smooth;
}

void setJoint(Object& object, const Posture& p) {
  object.moveTo({p.x, p.y});
  object.rotation = p.rotation, object.scaleX = p.scaleX, object.scaleY = p.scaleY;
}

}  // namespace

Figure::Figure(const FigureArt& art, Acting acting)
    : Clip(timeline(acting.length    ? acting.length
                    : acting.gesture ? acting.gesture->length
                                     : 1)),
      art_(art),
      acting_(std::move(acting)) {
  const auto pose = art.poses.find(acting_.pose);
  if (pose != art.poses.end()) build(*this, pose->second);
  setFace(acting_.face);
  reached(1);
}

void Figure::build(Object& holder, const FigurePart& part) {
  auto joint = std::make_shared<Object>();
  setJoint(*joint, part.posture);
  const auto buildParts = [&](bool behind) {
    for (auto& held : part.parts)
      if (held.behind == behind) build(*joint, held);
  };
  buildParts(true);
  if (part.picture) joint->make<Image>(part.picture);
  buildParts(false);

  if (part.kind == FigurePart::Kind::face) faceHolder_ = joint.get();
  const std::string& hand = acting_.hand.empty() && acting_.gesture ? acting_.gesture->hand : acting_.hand;
  if (part.kind == FigurePart::Kind::hand && acting_.holds && part.name == (hand.empty() ? "handR" : hand))
    joint->make<Image>(acting_.holds);
  if (part.kind == FigurePart::Kind::clothes && acting_.wears) joint->make<Image>(acting_.wears);
  if (part.kind != FigurePart::Kind::hand) joints_[part.name] = {joint.get(), part.posture};
  holder.add(std::move(joint));
}

void Figure::setFace(const std::string& face) {
  if (!faceHolder_ || face == face_) return;
  const auto found = art_.faces.find(face);
  if (found == art_.faces.end()) return;
  face_ = face;
  while (!faceHolder_->children().empty()) faceHolder_->remove(*faceHolder_->children().back());
  for (const Picture* picture : found->second) faceHolder_->make<Image>(picture);
}

void Figure::reached(int frame) {
  if (!acting_.gesture) return;
  const double t = length() > 1 ? double(frame - 1) / length() : 0;
  for (auto& track : acting_.gesture->tracks) {
    if (!track.faces.empty()) setFace(track.faces[size_t(t * double(track.faces.size()))]);
    const auto joint = joints_.find(track.joint);
    if (joint == joints_.end()) continue;
    Posture p = joint->second.pose;
    // A mirrored arm swings the other way round.
    const double side = p.scaleX < 0 ? -1 : 1;
    p.x += along(track.x, t, 0), p.y += along(track.y, t, 0), p.rotation += side * along(track.turn, t, 0);
    p.scaleX *= along(track.scaleX, t, 1), p.scaleY *= along(track.scaleY, t, 1);
    setJoint(*joint->second.object, p);
  }
}

}  // namespace stage
