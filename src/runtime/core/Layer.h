#pragma once

#include <boost/describe/enum.hpp>

namespace Pelzo {

/// The parts of the world that cameras tell apart. docs/content.md has the order of their views.
BOOST_DEFINE_ENUM_CLASS(Layer, Lobby, Carousel, Game, Rules)

}  // namespace Pelzo
