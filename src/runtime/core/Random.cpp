#include "runtime/core/Random.h"

#include <boost/uuid/random_generator.hpp>
#include <boost/uuid/uuid_io.hpp>
#include <random>

namespace Pelzo {

struct Random::Engine : std::mt19937 {};

Random::Random() : engine(std::make_unique<Engine>()) { Seed(std::random_device()()); }

Random::~Random() = default;

void Random::Seed(std::uint32_t seed) { engine->seed(seed); }

int Random::Integer(int first, int end) {
  return end > first ? std::uniform_int_distribution(first, end - 1)(*engine) : first;
}

float Random::Number(float min, float max) {
  return std::lerp(min, max, std::uniform_real_distribution<float>()(*engine));
}

std::string NewGuid() { return to_string(boost::uuids::random_generator()()); }

}  // namespace Pelzo
