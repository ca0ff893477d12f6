set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_POSITION_INDEPENDENT_CODE ON)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/bin)
set(CMAKE_LIBRARY_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/lib)

# Game rules count on integers that wrap around.
add_compile_options(-fwrapv -Wall -Wextra -Wno-missing-field-initializers)
# The standard library's own stable sort calls something that it has deprecated.
add_compile_options(-Wno-deprecated-declarations)
add_link_options(-fuse-ld=lld)
# Files that only register a screen, a table or a scene are referred to by nobody, yet their libraries must load.
add_link_options(-Wl,--no-as-needed)

if(LUMARET_SANITIZE)
    set(CMAKE_CXX_FLAGS_DEBUG "-O1 -gline-tables-only")
    add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer
                        -fno-sanitize=signed-integer-overflow)
    add_link_options(-fsanitize=address,undefined)
endif()

# Paths relative to the source folder let builds in different folders share what they compiled.
find_program(CCACHE ccache)
if(CCACHE)
    set(CMAKE_CXX_COMPILER_LAUNCHER
        ${CMAKE_COMMAND} -E env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=true ${CCACHE})
endif()
