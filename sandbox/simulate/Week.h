#pragma once

namespace Pelzo::Sandbox {

/// Plays a week of three sessions a day on the real server, for each of some habits of betting, and prints how the
/// players fared. It says whether all did as they should.
bool PlayWeek();

}  // namespace Pelzo::Sandbox
