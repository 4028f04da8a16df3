# Holds every #include of src/ and sandbox/ against the floors. Each row of the file FLOORS names a layer, and then the
# others that it may include.
cmake_minimum_required(VERSION 3.25)

file(STRINGS ${FLOORS} rows)
foreach(row IN LISTS rows ITEMS sandbox)
  string(REPLACE " " ";" seen ${row})
  list(GET seen 0 layer)
  set(seen_from_${layer} ${seen})
  list(APPEND layers ${layer})
endforeach()

# The innermost layer that holds a path. A library's header is in none.
function(layer_of result path)
  string(REGEX REPLACE "^src/" "" path ${path})
  while(path AND NOT path IN_LIST layers AND NOT path STREQUAL tests)
    cmake_path(GET path PARENT_PATH path)
  endwhile()
  set(${result} "${path}" PARENT_SCOPE)
endfunction()

file(GLOB_RECURSE files RELATIVE ${CMAKE_SOURCE_DIR} src/*.h src/*.cpp sandbox/*.h sandbox/*.cpp)
foreach(file IN LISTS files)
  layer_of(floor ${file})
  if(NOT floor)
    message(SEND_ERROR "${file} stands on no floor. Add its folder to src/CMakeLists.txt.")
  endif()
  file(STRINGS ${file} includes REGEX "^#include ")
  list(TRANSFORM includes REPLACE "^#include .([^\">]*).*" "\\1")
  if(floor STREQUAL sandbox)
    # The server shares three headers with the client, which only wrap what C libraries and the system have.
    list(REMOVE_ITEM includes runtime/base/FolderLock.h runtime/base/Owned.h runtime/base/Print.h)
  endif()
  foreach(header IN LISTS includes)
    layer_of(reached ${header})
    if(header MATCHES "\\.\\./")
      message(SEND_ERROR "${file} includes ${header}. Name a header from the top of src/, so that its floor shows.")
    elseif(reached AND NOT reached IN_LIST seen_from_${floor})
      message(SEND_ERROR "${file} includes ${header}, but ${floor} may not see ${reached}. Move what both need to a "
                         "lower floor, or reach up through an interface in src/integration/.")
    endif()
  endforeach()
endforeach()
