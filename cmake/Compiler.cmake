set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR}/bin)

# Records are filled by naming only the members that differ from their defaults, which -Wextra would mind. From g++ 13 on,
# it sees dangling references where there are none.
add_compile_options(-Wall -Wextra -Wno-missing-field-initializers -Wno-dangling-reference)
# A warning that only a newer compiler gives stops CI, but nobody's first build.
if(DEFINED ENV{CI} OR CMAKE_CXX_COMPILER_VERSION VERSION_LESS 13)
  add_compile_options(-Werror)
endif()
# g++ collects its garbage early and often, which takes up to half of its time once headers are precompiled.
add_compile_options(--param=ggc-min-heapsize=786432)
# So each takes 400 MB and more. A machine with many cores for its memory runs fewer, and keeps half of it for all else.
cmake_host_system_information(RESULT memory QUERY TOTAL_PHYSICAL_MEMORY)
math(EXPR compilers "${memory} / 800")
set_property(GLOBAL PROPERTY JOB_POOLS compilers=${compilers})
set(CMAKE_JOB_POOL_COMPILE compilers)
if(NOT CMAKE_CXX_COMPILER_ID STREQUAL GNU)
  # clang minds flags that only g++ has, names functions in a stack without their class, and does not find the header of
  # libbacktrace, as that comes with g++.
  execute_process(COMMAND g++ -print-file-name=include OUTPUT_VARIABLE headers OUTPUT_STRIP_TRAILING_WHITESPACE)
  add_compile_options(-Wno-unknown-warning-option -Qunused-arguments -fdebug-info-for-profiling
                      "SHELL:-idirafter ${headers}")
endif()
add_link_options(-fuse-ld=mold -Wl,--as-needed)

# Paths count from the checkout, so that all checkouts on a machine share one cache, and a debugger or a failing test that
# runs there names its own files.
add_compile_options(-ffile-prefix-map=${PROJECT_SOURCE_DIR}/= -ffile-prefix-map=${PROJECT_BINARY_DIR}=.)
find_program(CCACHE ccache)
if(CCACHE)
  # A path with a space, which tools/build avoids, would stay in the lists of headers that the other checkouts get.
  if(NOT PROJECT_SOURCE_DIR MATCHES " ")
    set(sharing CCACHE_BASEDIR=${PROJECT_SOURCE_DIR})
  endif()
  set(CMAKE_CXX_COMPILER_LAUNCHER
      env ${sharing} CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1
      CCACHE_SLOPPINESS=pch_defines,time_macros ${CCACHE})
endif()
set_property(GLOBAL PROPERTY RULE_LAUNCH_COMPILE "\"${PROJECT_SOURCE_DIR}/cmake/date-to-start\" <OBJECT>")
