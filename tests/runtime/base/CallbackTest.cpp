#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

struct Listener : Tracked {
  Listener(std::string& heard, char name) : heard(heard), name(name) {}
  void Hear(int times) { heard.append(times, name); }
  void Nod() { heard += '.'; }

  std::string& heard;
  char name;
};

struct IOpening {
  virtual ~IOpening() = default;
  virtual void Open() = 0;
};
struct IClosing {
  virtual ~IClosing() = default;
  virtual void Close() = 0;
};
struct Door : Tracked, IOpening, IClosing {
  void Open() override { moves += "open "; }
  void Close() override { moves += "close "; }

  std::string moves;
};

class Callbacks : public Stage {
 protected:
  std::string Raise() { return event(1), std::exchange(heard, {}); }

  std::string heard;
  Listener a{heard, 'a'};
  Listener b{heard, 'b'};
  Event<int> event;
};

TEST_F(Callbacks, HandlersAreKnownByObjectAndMethod) {
  event += {&a, &Listener::Hear};
  event += {&b, &Listener::Hear};
  event += {&a, &Listener::Nod};
  event += {&a, &Listener::Hear};
  EXPECT_EQ(Raise(), "ab.a");
  event -= {&a, &Listener::Hear};
  event -= {&b, &Listener::Nod};
  EXPECT_EQ(Raise(), "ab.");
  event.AddOnce({&b, &Listener::Hear});
  EXPECT_EQ(Raise(), "a.b");
}

TEST_F(Callbacks, MethodsOfTwoInterfacesAreToldApart) {
  Door door;
  Event<> knock;
  knock.AddOnce({&door, &IOpening::Open});
  knock.AddOnce({&door, &IClosing::Close});
  knock.AddOnce({static_cast<IClosing*>(&door), &IClosing::Close});
  knock();
  EXPECT_EQ(door.moves, "open close ");
}

TEST_F(Callbacks, ALambdaKeepsItsStateWhileTheListChanges) {
  event += [this, count = 0]() mutable {
    event.AddOnce({&a, &Listener::Nod});
    heard += std::to_string(++count);
  };
  EXPECT_EQ(Raise(), "1");
  EXPECT_EQ(Raise(), "2.");
}

TEST_F(Callbacks, ARaiseWalksTheListAsItStood) {
  event += [&] {
    event -= {&a, &Listener::Hear};
    event.AddOnce({&b, &Listener::Hear});
  };
  event += {&a, &Listener::Hear};
  EXPECT_EQ(Raise(), "a");
  EXPECT_EQ(Raise(), "b");
}

TEST_F(Callbacks, AnOwnerThatEndsInMidRaiseIsNotCalledAndAFailureStopsNoOther) {
  auto doomed = std::make_unique<Listener>(heard, 'x');
  event += [&] {
    doomed.reset();
    throw std::runtime_error("The handler failed.");
  };
  event += {doomed.get(), &Listener::Hear};
  event += {&a, &Listener::Hear};
  EXPECT_EQ(Raise(), "a");
  EXPECT_TRUE(TookError("The handler failed."));
}

TEST_F(Callbacks, AHandlerMayFreeTheEventThatCallsIt) {
  auto owned = std::make_unique<Event<int>>();
  *owned += [&] { owned.reset(); };
  *owned += {&a, &Listener::Hear};
  (*owned)(2);
  EXPECT_EQ(heard, "aa");
}

TEST_F(Callbacks, ACallbackIsAValue) {
  const Callback<int> lambda = {&a, [&] { heard += '!'; }};
  Callback<int> done = lambda + Callback<int>(&b, &Listener::Hear);
  const Callback<int> copy = done;
  done -= lambda;
  done.Take()(2);
  EXPECT_FALSE(done);
  copy(1);
  EXPECT_EQ(heard, "bb!b");
}

TEST_F(Callbacks, AGroupAttachesOnceAndEndsTogether) {
  Subscriptions group;
  group.Add(event, {&a, &Listener::Hear});
  group.Add(event, {&a, &Listener::Hear});
  event += {&b, &Listener::Hear};
  EXPECT_EQ(Raise(), "ab");
  group.Clear();
  EXPECT_EQ(Raise(), "b");
  group.Add(event, {&a, &Listener::Nod});
  EXPECT_EQ(Raise(), "b.");
}

}  // namespace
}  // namespace Pelzo
