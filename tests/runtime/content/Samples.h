#pragma once

#include "runtime/content/IChecked.h"
#include "runtime/content/Template.h"
#include "tests/support/Stage.h"

namespace Pelzo::Samples {

BOOST_DEFINE_ENUM_CLASS(Mood, Calm, Lucky)

enum class Sides { Left = 1, Right = 2, Top = 4 };
BOOST_DESCRIBE_ENUM(Sides, Left, Right, Top)
constexpr Sides operator|(Sides a, Sides b) { return Sides(int(a) | int(b)); }

struct Sheet : Asset {
  static void Describe(Description<Sheet>& d) {
    d.Field("data", &Sheet::data).Field("pages", &Sheet::pages).Field("next", &Sheet::next);
  }
  void Loaded() override {
    if (pages < 0) throw std::runtime_error("A sheet cannot owe pages.");
  }
  std::string Bytes() const { return {reinterpret_cast<const char*>(data.bytes.data()), data.bytes.size()}; }

  Blob data;
  int pages = 1;
  AssetRef<Sheet> next;
};

struct IShiny {
  virtual ~IShiny() = default;
};

struct Lamp : Component, IShiny {
  static void Describe(Description<Lamp>& d) { d.Field("watts", &Lamp::watts).Field("text", &Lamp::text); }
  void WakeStep() override { awake = true; }
  void DestroyStep() override { DestroyedEvent(); }

  int watts = 40;
  std::string text;
  bool awake = false;
  Event<> DestroyedEvent;
};

struct NeonLamp : Lamp {};

/// Has a field of every kind.
struct Gadget : Component {
  struct Row {
    static void Describe(Description<Row>& d) { d.Field("lamp", &Row::lamp, Required).Field("delay", &Row::delay); }
    Ref<Lamp> lamp;
    float delay = -1;
  };

  static void Describe(Description<Gadget>& d) {
    d.Field("on", &Gadget::on).Field("mood", &Gadget::mood).Field("tint", &Gadget::tint).Field("sides", &Gadget::sides);
    d.Field("texts", &Gadget::texts).Field("rows", &Gadget::rows).Field("objects", &Gadget::objects);
    d.Field("shiny", &Gadget::shiny).Field("sheets", &Gadget::sheets).Field("spare", &Gadget::spare);
  }

  bool on = true;
  Mood mood = Mood::Calm;
  Sides sides = Sides::Right;
  Color tint;
  std::vector<std::string> texts;
  std::vector<Row> rows;
  std::vector<Ref<Object>> objects;
  std::vector<Ref<IShiny>> shiny;
  std::vector<AssetRef<Sheet>> sheets;
  Template<IShiny> spare;
};

/// Insists on a lamp somewhere below it.
struct Socket : Component, IChecked {
  void Check(const Report& report) override {
    if (!Owner().FindInChildren<Lamp>()) report("The socket is empty.");
  }
};

}  // namespace Pelzo::Samples
