# Every library comes from a package of tools/packages.txt.
find_package(PkgConfig REQUIRED)
pkg_check_modules(RuntimeLibraries REQUIRED IMPORTED_TARGET
                  fmt zlib liblz4 sdl2 SDL2_image freetype2 harfbuzz openal sndfile libcurl openssl)
pkg_check_modules(Yaml REQUIRED IMPORTED_TARGET yaml-cpp)
pkg_check_modules(Sqlite REQUIRED IMPORTED_TARGET sqlite3)
find_package(GTest REQUIRED)
find_package(benchmark REQUIRED)

# No two releases of Debian have the same fmt, so what players get holds it.
if(FOR_PLAYERS)
  add_compile_definitions(FMT_HEADER_ONLY)
endif()

# All code is compiled with the same flags, so that it can share the precompiled headers.
include_directories(SYSTEM ${RuntimeLibraries_INCLUDE_DIRS})
add_compile_options(${RuntimeLibraries_CFLAGS_OTHER})
add_library(libraries INTERFACE)
target_link_libraries(libraries INTERFACE ${RuntimeLibraries_LINK_LIBRARIES} backtrace)
