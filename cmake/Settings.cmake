# The build's identity, outside addresses and keys, which the client reads through AppSettings. The defaults point at
# the sandbox. Set others when configuring: cmake --preset release -DSETTING_SERVER_HOST=game.example.com
function(add_setting name default purpose)
  # A default stays out of the cache, so that a change to it here reaches the build folders that exist.
  if(NOT DEFINED SETTING_${name})
    set(SETTING_${name} "${default}" PARENT_SCOPE)
  endif()
endfunction()

add_setting(BUILD_VERSION 1.3.2 "The client's version: three dotted numbers")
add_setting(BUILD_NUMBER 19683484 "The number of this build")
add_setting(PLATFORM Android "The platform name that the game server is told")
if(FOR_PLAYERS)
  set(environment PROD)
else()
  set(environment DEV)
endif()
add_setting(ENVIRONMENT ${environment} "The environment name that the developer overlay shows")
add_setting(APP_ID com.example.casino "The application's store id")
add_setting(LOGIN_HASH none "The placeholder text that every login carries as its hash")
add_setting(LOGIN_TIMESTAMP 0 "The placeholder number that every login carries as its timestamp")

add_setting(SERVER_HOST 127.0.0.1:7443 "The game server's host, with its port unless that is 443")

# On this machine that is the sandbox, whose certificate and error service are of no use with any other host.
if(SETTING_SERVER_HOST MATCHES "^(127\\.0\\.0\\.1|localhost)(:|$)")
  set(sandbox_certificate ../sandbox-state/certificate.pem)
  set(sandbox_error_service http://127.0.0.1:7480)
endif()

add_setting(CA_FILE "${sandbox_certificate}"
            "Certificates that may vouch for the servers beside the system's, as a path from the program's folder")

add_setting(WEB_SITE https://www.example.com "The product's web site, without a closing slash")
add_setting(FAN_PAGE https://social.example.com/casino/ "The product's fan page, with a closing slash")
add_setting(SHORT_LINKS https://links.example.com "The product's short-link address, without a closing slash")
add_setting(CASINO_HOST host@example.com "The mail address of the host of the top VIP tiers")

add_setting(ATTRIBUTION_KEY "" "The developer key of the install-attribution service")
add_setting(ERROR_SERVICE "${sandbox_error_service}" "The scheme and host that take error notices; empty for none")
add_setting(ERROR_PROJECT_ID 1 "The project's id at the error-reporting service")
add_setting(ERROR_PROJECT_KEY "" "The project's key at the error-reporting service")

# Only AppSettings.cpp includes this, so another value rebuilds one unit, and no key stands in a command line.
configure_file(${PROJECT_SOURCE_DIR}/src/host/settings/BuildSettings.h.in generated/BuildSettings.h @ONLY ESCAPE_QUOTES)
target_include_directories(host_objects PRIVATE ${PROJECT_BINARY_DIR}/generated)
