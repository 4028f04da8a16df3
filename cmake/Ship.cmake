# What players get, and nothing else: cmake --build build/players --target ship
#
# The program has the names of its functions, which error notices tell, but neither the files and lines nor any path of
# this machine. With it come a setting for its sound, the content that it starts with, and the licences of what others have
# made. The server sends the rest. What you have put beside them, such as a certificate, stays there.
set(names ${PROJECT_BINARY_DIR}/pelzo.names)
add_custom_target(ship
  COMMAND ${CMAKE_COMMAND} -E rm -rf ship/content
  COMMAND ${CMAKE_COMMAND} -E copy_directory shipped-content ship/content
  COMMAND ${CMAKE_COMMAND} -E copy bin/alsoft.conf ship
  COMMAND ${PROJECT_SOURCE_DIR}/cmake/copy-licences ship/licences
  COMMAND ${CMAKE_OBJCOPY} --only-keep-debug $<TARGET_FILE:pelzo> ${names}
  COMMAND ${CMAKE_OBJCOPY} --strip-debug ${names}
  COMMAND xz --force --check=crc32 ${names}
  COMMAND ${CMAKE_OBJCOPY} --strip-all --add-section .gnu_debugdata=${names}.xz $<TARGET_FILE:pelzo> ship/pelzo
  WORKING_DIRECTORY ${PROJECT_BINARY_DIR}
  COMMENT "Putting together what players get"
  VERBATIM)
add_dependencies(ship pelzo content)
