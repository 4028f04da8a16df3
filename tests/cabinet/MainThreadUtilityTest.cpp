#include "cabinet/MainThreadUtility.h"

#include <thread>

#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

using namespace MainThreadUtility;

class MainThread : public Stage {
 protected:
  std::function<void()> Note(char mark) {
    return [this, mark] { ran += IsOnMainThread() ? mark : '?'; };
  }
  static void PostFromWorker(std::function<void()> callback) { std::thread(RunOnMainThread, callback).join(); }

  std::string ran;
};

TEST_F(MainThread, WhatWasPostedBeforeItWasKnownRunsOnceWhenItIs) {
  EXPECT_FALSE(IsOnMainThread());
  PostFromWorker(Note('a'));
  Initialize();
  Initialize();
  RunOnMainThread(Note('b'));
  RunOnMainThread(nullptr);
  EXPECT_EQ(ran, "ab");
}

TEST_F(MainThread, PostsFromAWorkerRunInOrderInOneBatchAFrame) {
  Initialize();
  PostFromWorker(Note('a'));
  PostFromWorker([this] { PostFromWorker(Note('c')); });
  PostFromWorker(Note('b'));
  EXPECT_EQ(ran, "");
  Step();
  EXPECT_EQ(ran, "ab");
  Step();
  EXPECT_EQ(ran, "abc");
}

}  // namespace
}  // namespace Pelzo
