include_directories(${PROJECT_SOURCE_DIR}/src ${PROJECT_SOURCE_DIR})

option(BUILD_BY_FOLDER "Compiles the sources of a folder as one unit, which takes a quarter of the time" ON)
if(BUILD_BY_FOLDER)
  # g++ takes a source that a unit includes for a header, and would mind its private types.
  add_compile_options(-Wno-subobject-linkage)
endif()

set(COMMON_HEADERS
    <algorithm> <array> <coroutine> <filesystem> <functional> <map> <memory> <optional> <set> <span> <string>
    <unordered_map> <vector> <fmt/format.h> <glm/glm.hpp> <boost/describe/enum.hpp> <boost/describe/enumerators.hpp>
    <boost/mp11/algorithm.hpp>)

# add_precompiled_headers(<name> <library header>... [OWN <header>...]) compiles headers once, for the targets that say
# `target_precompile_headers(... REUSE_FROM name)`. A build file by file leaves our own out, to show a missing include.
function(add_precompiled_headers name)
  cmake_parse_arguments(HEADERS "" "" "OWN" ${ARGN})
  file(CONFIGURE OUTPUT ${name}.cpp CONTENT "")
  add_library(${name} OBJECT ${CMAKE_CURRENT_BINARY_DIR}/${name}.cpp)
  target_precompile_headers(${name} PRIVATE ${HEADERS_UNPARSED_ARGUMENTS})
  if(BUILD_BY_FOLDER AND HEADERS_OWN)
    target_precompile_headers(${name} PRIVATE ${HEADERS_OWN})
  endif()
endfunction()
add_precompiled_headers(common_headers ${COMMON_HEADERS})
add_precompiled_headers(runtime_headers ${COMMON_HEADERS} OWN <runtime/Runtime.h>)

# Replaces a list of sources by one unit for each of their folders. CMake's own unity files hold absolute paths, which
# would keep the checkouts of a machine from sharing one cache.
function(join_by_folder list)
  foreach(source IN LISTS ${list})
    file(RELATIVE_PATH source ${PROJECT_SOURCE_DIR} ${source})
    cmake_path(GET source PARENT_PATH folder)
    string(APPEND includes_of_${folder} "#include \"${source}\"\n")
    list(APPEND folders ${folder})
  endforeach()
  list(REMOVE_DUPLICATES folders)
  foreach(folder IN LISTS folders)
    file(CONFIGURE OUTPUT ${PROJECT_BINARY_DIR}/units/${folder}.cpp CONTENT "${includes_of_${folder}}")
    list(APPEND units ${PROJECT_BINARY_DIR}/units/${folder}.cpp)
  endforeach()
  set(${list} ${units} PARENT_SCOPE)
endfunction()

# What to compile for the sources below a folder, less those of the subfolders that follow.
function(find_sources result folder)
  cmake_path(ABSOLUTE_PATH folder NORMALIZE)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${folder}/*.cpp)
  foreach(subfolder IN LISTS ARGN)
    file(GLOB_RECURSE left_out ${folder}/${subfolder}/*.cpp)
    list(REMOVE_ITEM sources ${left_out})
  endforeach()
  if(BUILD_BY_FOLDER)
    join_by_folder(sources)
  endif()
  set(${result} ${sources} PARENT_SCOPE)
endfunction()

# add_layer(<folder> [EXCEPT <subfolder>...] USES <target>... [BLIND_TO <layer>...]) makes one target of a folder:
# runtime/authoring becomes runtime_authoring. It may include the layers that it uses and all that those see, less the
# ones that it is blind to. A program gets every object file of its layers, as only content names most components.
function(add_layer folder)
  cmake_parse_arguments(LAYER "" "" "EXCEPT;USES;BLIND_TO" ${ARGN})
  string(REPLACE "/" "_" name ${folder})
  add_library(${name} INTERFACE)
  target_link_libraries(${name} INTERFACE ${LAYER_USES})

  set(seen ${folder})
  foreach(used IN LISTS LAYER_USES)
    get_property(seen_below GLOBAL PROPERTY SEEN_FROM_${used})
    list(APPEND seen ${seen_below})
  endforeach()
  list(REMOVE_ITEM seen ${LAYER_BLIND_TO})
  list(REMOVE_DUPLICATES seen)
  set_property(GLOBAL PROPERTY SEEN_FROM_${name} ${seen})
  list(JOIN seen " " row)
  set_property(GLOBAL APPEND_STRING PROPERTY FLOORS "${row}\n")

  find_sources(sources ${folder} ${LAYER_EXCEPT})
  if(sources)
    add_library(${name}_objects OBJECT ${sources})
    target_precompile_headers(${name}_objects REUSE_FROM runtime_headers)
    target_link_libraries(${name} INTERFACE ${name}_objects $<TARGET_OBJECTS:${name}_objects>)
  endif()
endfunction()
