/*
 * Tests which links are opened, with a shorter list of kinds for links that come from the server,
 * and how text is escaped for use in a link. The event tells which links were really opened.
 */
#include "runtime/device/LinkOpener.h"

#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

using Links = Stage;

TEST_F(Links, OnlyHarmlessKindsPassAndFewerFromTheServer) {
  const struct {
    // A std::string, so that the case with a null byte inside keeps all of its 11 bytes.
    std::string link;
    bool own, fromServer;
  } cases[] = {
      {"https://example.com/a?b=$(c)&d", true, true},
      {"HTTP://example.com", true, true},
      {"market://details?id=a.b", true, true},
      {"mailto:?subject=Hi", true, false},
      {"sms:?body=Hi", true, false},
      {"app://fans", true, false},
      {"app://fans/../other", false, false},
      {"file:///etc/passwd", false, false},
      {"/bin/sh", false, false},
      {"--help https://example.com", false, false},
      {"https://example.com/\nrm", false, false},
      {std::string("https://a\0b", 11), false, false},
      {"", false, false},
  };
  auto& opener = LinkOpener::Instance();
  opener.Allow("app://fans");
  std::vector<std::string> opened;
  opener.OpenedEvent += [&](const std::string& link) { opened.push_back(link); };

  for (const auto& [link, own, fromServer] : cases) {
    EXPECT_EQ(opener.Open(link), own) << link;
    EXPECT_EQ(opener.OpenFromServer(link), fromServer) << link;
    // One report per accepted call: a mailto link passes once, so one entry is expected, and a
    // refused link leaves none.
    EXPECT_EQ(std::exchange(opened, {}), std::vector(own + fromServer, link));
  }
}

TEST(LinkOpener, EscapedTextCannotAddFields) {
  EXPECT_EQ(LinkOpener::Escape("Zoë & co-1_.~\n"), "Zo%C3%AB%20%26%20co-1_.~%0A");
  // The @ stays, but an escaped question mark can no longer begin a list of fields.
  EXPECT_EQ(LinkOpener::EscapeAddress("help@example.com?bcc=x,y"), "help@example.com%3Fbcc%3Dx%2Cy");
}

}  // namespace
}  // namespace Pelzo
