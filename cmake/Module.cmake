# nimb_module(USES <folder>... LINKS <library>... RESOURCES <subfolder>...)
#
# Makes the current folder a module: a shared library of all its sources, and from its Tests/ folders a test program.
# Both are named after the folder with dots for slashes, such as Engine.Core and Engine.Core.Tests.
# USES names the modules that its headers and sources may include; the headers of all others are out of its sight.
# RESOURCES names subfolders with files that the program reads at run time, under resources/<subfolder>.
# LINKS names outside libraries that only the sources need, PUBLIC_LINKS those that the headers need as well.
function(nimb_module)
    cmake_parse_arguments(module "" "" "USES;LINKS;PUBLIC_LINKS;RESOURCES" ${ARGN})
    nimb_collect_files()

    if(sources)
        add_library(${name} SHARED ${sources})
        nimb_precompiled_for(${name} precompiled)
        # Tests of the whole game spend most of their time in these, and the build little.
        if(LUMARET_SANITIZE AND name MATCHES "^(Engine|Base)[.]")
            set(precompiled Precompiled.Optimised)
            target_compile_options(${name} PRIVATE -O1)
        endif()
        target_precompile_headers(${name} REUSE_FROM ${precompiled})
        nimb_optimise(${name})
        set(scope PUBLIC)
        target_compile_options(${name} PRIVATE -Werror)
        target_link_libraries(${name} PRIVATE ${module_LINKS})
    else()
        add_library(${name} INTERFACE)
        set(scope INTERFACE)
    endif()
    target_include_directories(${name} ${scope} ${CMAKE_BINARY_DIR}/include/${name})
    target_link_libraries(${name} ${scope} ${uses} ${module_PUBLIC_LINKS})

    if(tests)
        nimb_tests(${name} "${tests}" "${module_LINKS}")
    endif()
endfunction()

# nimb_program(<name> USES ... LINKS ... RESOURCES ...)
#
# Makes the current folder a program. Nothing can use its headers.
function(nimb_program program)
    cmake_parse_arguments(module "" "" "USES;LINKS;RESOURCES" ${ARGN})
    nimb_collect_files()
    add_executable(${program} ${sources})
    nimb_precompiled_for(${name} precompiled)
    target_precompile_headers(${program} REUSE_FROM ${precompiled})
    nimb_optimise(${program})
    target_compile_options(${program} PRIVATE -Werror)
    target_include_directories(${program} PRIVATE ${CMAKE_BINARY_DIR}/include/${name})
    target_link_libraries(${program} PRIVATE ${uses} ${module_LINKS})
endfunction()

# Which headers a module finds compiled: those above the model share most of what they read from the layers below.
function(nimb_precompiled_for name result)
    if(name MATCHES "^(Network|Framework|World|Game|Features|Server|Samples|App)([.]|$)")
        set(${result} Precompiled.Game PARENT_SCOPE)
    else()
        set(${result} Precompiled PARENT_SCOPE)
    endif()
endfunction()

# nimb_optimise(<target>)
#
# Most modules only act when the player taps or the server answers. Nobody notices there that less is optimised, and
# compiling them takes a quarter less. What works hard in every frame stands in these four layers.
function(nimb_optimise target)
    if(NOT LUMARET_SANITIZE AND NOT target MATCHES "^(Engine|Base|Framework|World)[.]")
        target_compile_options(${target} PRIVATE -O1 "SHELL:-mllvm -inline-threshold=75")
    endif()
endfunction()

# nimb_features(<target>)
#
# Links all features of the game. They register themselves, so that nothing else names them.
function(nimb_features target)
    foreach(module IN LISTS modules)
        string(REPLACE "/" "." feature ${module})
        if(module MATCHES "^(World|Game|Features)/" AND TARGET ${feature})
            target_link_libraries(${target} PRIVATE ${feature})
        endif()
    endforeach()
endfunction()

# Sets the module's name, its sources and tests, and the names of the modules that it uses.
macro(nimb_collect_files)
    file(RELATIVE_PATH folder ${CMAKE_SOURCE_DIR} ${CMAKE_CURRENT_SOURCE_DIR})
    string(REPLACE "/" "." name ${folder})
    string(REPLACE "/" "." uses "${module_USES}")
    foreach(used IN LISTS uses)
        if(NOT TARGET ${used})
            message(FATAL_ERROR "${name} uses ${used}, which does not stand above it in the list of modules.")
        endif()
    endforeach()
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS *.cpp)
    # Folders within that have a CMakeLists.txt are modules of their own.
    file(GLOB_RECURSE inner CONFIGURE_DEPENDS */CMakeLists.txt)
    foreach(module_file IN LISTS inner)
        get_filename_component(inner_folder ${module_file} DIRECTORY)
        list(FILTER sources EXCLUDE REGEX "^${inner_folder}/")
    endforeach()
    set(tests ${sources})
    list(FILTER tests INCLUDE REGEX /Tests/)
    list(FILTER sources EXCLUDE REGEX /Tests/)
    nimb_link(${CMAKE_CURRENT_SOURCE_DIR} ${CMAKE_BINARY_DIR}/include/${name}/${folder})
    foreach(resource IN LISTS module_RESOURCES)
        nimb_link(${CMAKE_CURRENT_SOURCE_DIR}/${resource} ${CMAKE_BINARY_DIR}/resources/${resource})
    endforeach()
endmacro()

# Headers are found through a folder for each module that holds nothing but a link to them.
function(nimb_link target link)
    get_filename_component(parent ${link} DIRECTORY)
    file(MAKE_DIRECTORY ${parent})
    file(CREATE_LINK ${target} ${link} SYMBOLIC)
endfunction()

function(nimb_tests name tests links)
    add_executable(${name}.Tests ${tests})
    nimb_precompiled_for(${name} precompiled)
    target_precompile_headers(${name}.Tests REUSE_FROM ${precompiled}.Tests)
    target_compile_options(${name}.Tests PRIVATE -Werror)
    target_link_libraries(${name}.Tests PRIVATE ${name} ${links} GTest::gmock GTest::gtest_main)
    add_test(NAME ${name} COMMAND ${name}.Tests WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
endfunction()

# nimb_steady_batches(<target>)
#
# Which files are compiled together follows from their names, and from how many there are: a new one mostly changes its
# own batch, not all behind it. For modules to which many hands add files.
function(nimb_steady_batches target)
    get_target_property(sources ${target} SOURCES)
    list(LENGTH sources count)
    set(batches 1)
    while(count GREATER CMAKE_UNITY_BUILD_BATCH_SIZE)
        math(EXPR count "${count} / 2")
        math(EXPR batches "${batches} * 2")
    endwhile()
    foreach(source IN LISTS sources)
        get_filename_component(file ${source} NAME)
        string(MD5 number ${file})
        string(SUBSTRING ${number} 0 4 number)
        math(EXPR batch "0x${number} % ${batches}")
        set_source_files_properties(${source} PROPERTIES UNITY_GROUP ${batch})
    endforeach()
    set_target_properties(${target} PROPERTIES UNITY_BUILD_MODE GROUP)
endfunction()
