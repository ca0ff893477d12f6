set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/bin)
set(CMAKE_LIBRARY_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/lib)

# Programs and libraries are compiled alike, so that all can use one precompiled header.
add_compile_options(-fPIC -pthread)
# Game rules count on integers that wrap around.
add_compile_options(-fwrapv -Wall -Wextra -Wno-missing-field-initializers)
# The standard library's own stable sort calls something that it has deprecated.
add_compile_options(-Wno-deprecated-declarations)
add_link_options(-fuse-ld=lld)
# Files that only register a screen, a table or a scene are referred to by nobody, yet their libraries must load.
add_link_options(-Wl,--no-as-needed)

if(LUMARET_SANITIZE)
    set(CMAKE_CXX_FLAGS_DEBUG "-O0 -gline-tables-only")
    add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer
                        -fno-sanitize=signed-integer-overflow)
    add_link_options(-fsanitize=address,undefined)
endif()
# Each library calls its own functions without looking for them in all others, which takes long when the game starts.
string(APPEND CMAKE_SHARED_LINKER_FLAGS " -Wl,-Bsymbolic-functions")

# The compiler looks through much memory, which takes it at least a tenth less time in large pages.
set(CMAKE_CXX_COMPILER_LAUNCHER env GLIBC_TUNABLES=glibc.malloc.hugetlb=1)
# Paths relative to the source folder let builds in different folders share what they compiled. The precompiled header
# is shared as well, as long as it holds no times.
find_program(CCACHE ccache)
if(CCACHE)
    list(APPEND CMAKE_CXX_COMPILER_LAUNCHER
         CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=true CCACHE_DEPEND=true
         CCACHE_SLOPPINESS=pch_defines,time_macros ${CCACHE})
endif()
add_compile_options("SHELL:-Xclang -fno-pch-timestamp")

# Reading the same headers again for each file takes most of a build's time, so many files are compiled as one. Whoever
# edits one module again and again builds faster without.
option(LUMARET_JOIN_SOURCES "Compile the sources of a module in batches" ON)
set(CMAKE_UNITY_BUILD ${LUMARET_JOIN_SOURCES})
if(LUMARET_SANITIZE)
    # Here they change often, and each change compiles its whole batch.
    set(CMAKE_UNITY_BUILD_BATCH_SIZE 16)
else()
    set(CMAKE_UNITY_BUILD_BATCH_SIZE 32)
endif()

# nimb_precompile(<name> <header> <library>...)
#
# Compiles a header of this folder once for the modules that reuse it, and as <name>.Tests for their tests.
function(nimb_precompile name header)
    foreach(target ${name} ${name}.Tests)
        add_library(${target} OBJECT ${CMAKE_SOURCE_DIR}/cmake/Precompiled.cpp)
        target_link_libraries(${target} PRIVATE ${ARGN})
        target_precompile_headers(${target} PRIVATE ${CMAKE_SOURCE_DIR}/cmake/${header})
    endforeach()
    target_link_libraries(${name}.Tests PRIVATE GTest::gmock)
    target_precompile_headers(${name}.Tests PRIVATE <gmock/gmock.h> <gtest/gtest.h>)
endfunction()

nimb_precompile(Precompiled Precompiled.h)
nimb_precompile(Precompiled.Game Precompiled.Game.h
                Model.Events Model.Transactions Data.Preferences Engine.Interface Engine.Animation Protocol.Messages)
if(LUMARET_SANITIZE)
    # For modules that are optimised even for tests.
    add_library(Precompiled.Optimised OBJECT ${CMAKE_SOURCE_DIR}/cmake/Precompiled.cpp)
    target_compile_options(Precompiled.Optimised PRIVATE -O1)
    target_precompile_headers(Precompiled.Optimised PRIVATE ${CMAKE_SOURCE_DIR}/cmake/Precompiled.h)
endif()
