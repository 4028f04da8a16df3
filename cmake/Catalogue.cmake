# CATALOGUE holds the names of the titles, with commas between, for the tests and measurements that visit them all.
set(catalogue_file ${PROJECT_SOURCE_DIR}/content/application_appsettings/AvailableGames.yaml)
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${catalogue_file})
file(STRINGS ${catalogue_file} CATALOGUE REGEX "^[^#]*workingName")
string(REGEX MATCHALL "workingName: *[A-Za-z0-9]+" CATALOGUE "${CATALOGUE}")
list(TRANSFORM CATALOGUE REPLACE "workingName: *" "")
list(JOIN CATALOGUE "," CATALOGUE)
