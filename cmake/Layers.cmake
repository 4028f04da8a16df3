include_directories(${PROJECT_SOURCE_DIR}/src ${PROJECT_SOURCE_DIR})

set(COMMON_HEADERS
    <algorithm> <array> <coroutine> <filesystem> <functional> <map> <memory> <optional> <set> <span> <string>
    <unordered_map> <vector> <fmt/format.h> <glm/glm.hpp> <boost/describe/enum.hpp> <boost/describe/enumerators.hpp>
    <boost/mp11/algorithm.hpp>)

# Compiles library headers once, for the targets that say `target_precompile_headers(... REUSE_FROM name)`.
function(add_precompiled_headers name)
  file(CONFIGURE OUTPUT ${name}.cpp CONTENT "")
  add_library(${name} OBJECT ${CMAKE_CURRENT_BINARY_DIR}/${name}.cpp)
  target_precompile_headers(${name} PRIVATE ${ARGN})
endfunction()
add_precompiled_headers(common_headers ${COMMON_HEADERS})

# The sources below a folder, less those of the subfolders that follow.
function(find_sources result folder)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${folder}/*.cpp)
  foreach(subfolder IN LISTS ARGN)
    list(FILTER sources EXCLUDE REGEX "/${folder}/${subfolder}/")
  endforeach()
  set(${result} ${sources} PARENT_SCOPE)
endfunction()

# add_layer(<folder> [EXCEPT <subfolder>...] USES <target>...) makes one target of a folder: runtime/authoring
# becomes runtime_authoring. A program gets every object file of its layers, as only content names most components.
function(add_layer folder)
  cmake_parse_arguments(LAYER "" "" "EXCEPT;USES" ${ARGN})
  string(REPLACE "/" "_" name ${folder})
  add_library(${name} INTERFACE)
  target_link_libraries(${name} INTERFACE ${LAYER_USES})
  find_sources(sources ${folder} ${LAYER_EXCEPT})
  if(sources)
    add_library(${name}_objects OBJECT ${sources})
    target_precompile_headers(${name}_objects REUSE_FROM common_headers)
    target_link_libraries(${name} INTERFACE ${name}_objects $<TARGET_OBJECTS:${name}_objects>)
  endif()
endfunction()
