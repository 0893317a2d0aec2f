# How folders become libraries, programs and tests. The lists are found, never typed.

find_program(CCACHE ccache)
if(CCACHE)
    # Hits survive another folder, so that a fresh clone or a second work tree builds from the cache.
    set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_PCH_EXTSUM=1
        CCACHE_SLOPPINESS=include_file_ctime,include_file_mtime,pch_defines,time_macros ${CCACHE})
    set(CMAKE_C_COMPILER_LAUNCHER ${CMAKE_CXX_COMPILER_LAUNCHER})
endif()
add_link_options(-fuse-ld=mold)

find_package(PkgConfig REQUIRED)
function(use_package name)
    pkg_check_modules(${name} REQUIRED IMPORTED_TARGET GLOBAL ${ARGN})
endfunction()

add_library(house_rules INTERFACE)
# What a newer system's libraries call outdated still works, and must not stop a player's build.
target_compile_options(house_rules INTERFACE -Wall -Wextra -Werror -Wno-unused-parameter
    -Wno-missing-designated-field-initializers -Wno-deprecated-declarations)
target_include_directories(house_rules INTERFACE ${CMAKE_SOURCE_DIR} ${CMAKE_SOURCE_DIR}/src)

# CMake's own precompiled headers differ from folder to folder, and would spoil the cache. This one has a sum of its
# text beside it, which the cache looks at in its place.
function(precompile_standard_headers)
    set(header ${CMAKE_SOURCE_DIR}/cmake/StandardHeaders.h)
    set(compiled ${CMAKE_BINARY_DIR}/StandardHeaders.pch)
    string(TOUPPER "${CMAKE_BUILD_TYPE}" type)
    separate_arguments(compile UNIX_COMMAND "${CMAKE_CXX_COMPILER} ${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_${type}}")
    list(APPEND compile -std=c++${CMAKE_CXX_STANDARD} -pthread -x c++-header ${header})
    add_custom_command(OUTPUT ${compiled}
        COMMAND ${compile} -fpch-instantiate-templates -Xclang -fno-pch-timestamp -MD -MF ${compiled}.d -o ${compiled}
        COMMAND ${compile} -E -P | sha256sum > ${compiled}.sum
        DEPFILE ${compiled}.d
        COMMENT "Compiling the standard headers")
    add_custom_target(standard_headers DEPENDS ${compiled})
    add_dependencies(house_rules standard_headers)
    target_compile_options(house_rules INTERFACE -pthread
        $<$<NOT:$<BOOL:$<TARGET_PROPERTY:HAS_OWN_FLAGS>>>:-include-pch ${compiled}>)
endfunction()

function(add_folder_library name folder)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${folder}/*.cpp)
    if(sources)
        add_library(${name} STATIC ${sources})
        target_link_libraries(${name} PUBLIC house_rules ${ARGN})
    else()
        add_library(${name} INTERFACE)
        target_link_libraries(${name} INTERFACE house_rules ${ARGN})
    endif()
endfunction()

function(list_folders result parent)
    file(GLOB entries CONFIGURE_DEPENDS RELATIVE ${parent} ${parent}/*)
    set(folders)
    foreach(entry ${entries})
        if(IS_DIRECTORY ${parent}/${entry})
            list(APPEND folders ${entry})
        endif()
    endforeach()
    set(${result} ${folders} PARENT_SCOPE)
endfunction()

function(add_engine_library)
    find_package(Threads REQUIRED)
    use_package(SDL2 sdl2 x11)
    use_package(GLES glesv2)
    use_package(TextShaping freetype2 harfbuzz fribidi libunibreak)
    use_package(Pictures libpng libjpeg)
    use_package(Vorbis vorbisfile vorbis ogg)
    use_package(Film libavformat libavcodec libavutil libswscale libswresample)
    use_package(Network libcurl openssl)
    use_package(Xml pugixml)
    use_package(Zip libzip)
    use_package(Imgui imgui)
    use_package(HttpServer cpp-httplib) # only for tools and tests
    add_folder_library(engine ${CMAKE_SOURCE_DIR}/engine
        PkgConfig::SDL2 PkgConfig::GLES PkgConfig::TextShaping PkgConfig::Pictures PkgConfig::Vorbis PkgConfig::Film
        PkgConfig::Network PkgConfig::Xml PkgConfig::Zip PkgConfig::Imgui Threads::Threads)
endfunction()

# RegisterGame() calls the function that each Register….cpp below src/ is named after.
function(write_registration file)
    file(GLOB_RECURSE rooms CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/src/Register*.cpp)
    foreach(room ${rooms})
        get_filename_component(name ${room} NAME_WE)
        string(APPEND declarations "void ${name}();\n")
        string(APPEND calls "    ${name}();\n")
    endforeach()
    file(CONFIGURE OUTPUT ${file} CONTENT "${declarations}\nvoid RegisterGame() {\n${calls}}\n")
endfunction()

# One library for each folder of src/. They may call each other's public headers; the linker takes them in any order.
function(add_game_modules)
    list_folders(folders ${CMAKE_SOURCE_DIR}/src)
    add_library(game INTERFACE)
    foreach(folder ${folders})
        add_folder_library(game_${folder} ${CMAKE_SOURCE_DIR}/src/${folder} engine)
        target_link_libraries(game INTERFACE game_${folder})
    endforeach()
    write_registration(${CMAKE_BINARY_DIR}/RegisterGame.cpp)
    add_library(game_registration STATIC ${CMAKE_BINARY_DIR}/RegisterGame.cpp ${CMAKE_SOURCE_DIR}/src/LoadHooks.cpp)
    target_link_libraries(game_registration PUBLIC house_rules engine)
    target_link_libraries(game INTERFACE game_registration engine)
    add_custom_target(rooms COMMAND
                ${CMAKE_SOURCE_DIR}/tools/steps/check_rooms.sh WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
        COMMENT "Holding the includes against the map")
    add_dependencies(game_registration rooms)
endfunction()

# Each folder of tools/ with C++ in it is one program of the same name.
function(add_tools)
    list_folders(folders ${CMAKE_SOURCE_DIR}/tools)
    foreach(folder ${folders})
        if(EXISTS ${CMAKE_SOURCE_DIR}/tools/${folder}/CMakeLists.txt)
            add_subdirectory(${CMAKE_SOURCE_DIR}/tools/${folder})
            continue()
        endif()
        file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tools/${folder}/*.cpp)
        if(sources)
            add_executable(${folder} ${sources})
            target_link_libraries(${folder} PRIVATE game PkgConfig::HttpServer)
        endif()
    endforeach()
endfunction()

function(add_game_program)
    add_executable(tavrin ${CMAKE_SOURCE_DIR}/src/main.cpp)
    target_link_libraries(tavrin PRIVATE game)
    add_dependencies(tavrin webview) # it starts that for each web page
endfunction()

# tests/engine/NAME and tests/NAME each give one program with all their cases.
function(add_test_programs)
    find_package(GTest REQUIRED)
    include(GoogleTest)
    list_folders(engine_folders ${CMAKE_SOURCE_DIR}/tests/engine)
    list(TRANSFORM engine_folders PREPEND engine/)
    list_folders(folders ${CMAKE_SOURCE_DIR}/tests)
    list(REMOVE_ITEM folders engine support data)
    file(GLOB support CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/support/*.cpp)
    add_library(test_support STATIC ${support})
    target_link_libraries(test_support PUBLIC game GTest::gtest PkgConfig::HttpServer)
    add_dependencies(test_support services webview) # some tests run them
    foreach(folder ${engine_folders} ${folders})
        file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/${folder}/*.cpp)
        if(sources)
            string(REPLACE "/" "_" name ${folder})
            add_executable(test_${name} ${sources})
            if(TARGET ${name}_library) # a tool that stands without the engine is tested without it
                target_link_libraries(test_${name} PRIVATE ${name}_library GTest::gtest_main)
            else()
                target_link_libraries(test_${name} PRIVATE test_support)
            endif()
            # A time limit is only for what hangs: on a busy machine everything takes ten times as long.
            gtest_discover_tests(test_${name} TEST_PREFIX "${folder}: " DISCOVERY_MODE PRE_TEST DISCOVERY_TIMEOUT 600
                PROPERTIES TIMEOUT 600 ENVIRONMENT "LP_NUM_THREADS=1" WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
        endif()
    endforeach()
    add_dependencies(test_tools tavrin check_content) # it runs them
    add_test(NAME "content: every scene, template and asset reads without an error" COMMAND check_content
        WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
endfunction()

# What the graphics driver keeps until the end isn't a leak of ours; the test programs look for those.
set(PLAYED_ENVIRONMENT "LP_NUM_THREADS=1;ASAN_OPTIONS=detect_leaks=0")

# One run of the game by itself, as a new player. The options are one text.
function(add_played_test name options)
    string(MAKE_C_IDENTIFIER "${name}" player)
    set(player ${CMAKE_BINARY_DIR}/players/${player})
    add_test(NAME "play: ${name}" WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
        COMMAND sh -c "rm -rf ${player} && exec $<TARGET_FILE:tavrin> --headless --data ${player} ${options}")
    set_tests_properties("play: ${name}" PROPERTIES TIMEOUT 600 ENVIRONMENT "${PLAYED_ENVIRONMENT}")
    if(options MATCHES "--kept")
        set_tests_properties("play: ${name}" PROPERTIES LABELS kept)
    endif()
endfunction()

# A toddler in each step of a dish. Each needs the dish cooked up to there, so the steps are dealt out to several tests.
function(add_toddler_tests script recipe)
    set(shares 4)
    foreach(share RANGE 1 ${shares})
        set(name "play: cook-${recipe} with a toddler in each step, ${share} of ${shares}")
        add_test(NAME ${name} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
            COMMAND ${CMAKE_SOURCE_DIR}/tools/steps/toddle.sh $<TARGET_FILE:tavrin>
                ${CMAKE_BINARY_DIR}/players/${recipe}-toddlers-${share} ${script} ${share}/${shares} --recipe ${recipe})
        set_tests_properties(${name} PROPERTIES TIMEOUT 1800 COST 100 ENVIRONMENT "${PLAYED_ENVIRONMENT}")
    endforeach()
endfunction()

# A dish that ends in the gallery has the same sheet at both frame rates. It compares what the two players have saved.
function(add_same_sheet_test name recipe)
    set(file ${CMAKE_SOURCE_DIR}/content/resources/XML/Recipes/${recipe}.xml)
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${file})
    file(STRINGS ${file} photo REGEX "takeRecipePhoto=\"true\"")
    if(NOT photo)
        return()
    endif()
    string(MAKE_C_IDENTIFIER "${name}" player)
    set(player ${CMAKE_BINARY_DIR}/players/${player})
    set(sheet files/Gallery/Recipe_0.rcp)
    add_test(NAME "play: ${name} gives the same sheet" COMMAND diff ${player}_at_30/${sheet} ${player}_at_60/${sheet})
    set_tests_properties("play: ${name} at 30" "play: ${name} at 60" PROPERTIES FIXTURES_SETUP ${name})
    set_tests_properties("play: ${name} gives the same sheet" PROPERTIES FIXTURES_REQUIRED ${name})
endfunction()

# The game itself plays each tests/scripts/NAME.txt, small unless the script asks for a size. What cooks is played
# undrawn, at two frame rates. See docs/scripts.md.
function(add_script_tests)
    file(GLOB scripts CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/scripts/*.txt)
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${scripts})
    foreach(script ${scripts})
        get_filename_component(name ${script} NAME_WE)
        file(STRINGS ${script} asked REGEX "^with ")
        set(options "--seed 1 --script ${script}")
        if(NOT asked MATCHES "--size")
            string(APPEND options " --size 512x384")
        endif()
        # What it looks and sounds like is kept beside it; tools/steps/keep.sh finds such runs by their label.
        file(STRINGS ${script} look REGEX "^ *look " LIMIT_COUNT 1)
        set(kept "")
        if(look OR name MATCHES "^cook-")
            set(kept "--kept \${KEPT:-compare}")
        endif()
        if(name MATCHES "^cook-(.*)")
            string(APPEND options " --recipe ${CMAKE_MATCH_1}")
            add_toddler_tests(${script} ${CMAKE_MATCH_1})
        endif()
        if("${options} ${asked}" MATCHES "--recipe")
            add_played_test("${name} at 30" "${options} --undrawn --step \${STEP:-1/30} ${kept}")
            add_played_test("${name} at 60" "${options} --undrawn --step 1/60")
            if(name MATCHES "^cook-(.*)")
                add_same_sheet_test(${name} ${CMAKE_MATCH_1})
            endif()
        elseif(name STREQUAL "afternoon") # the longest of all, so it begins first
            add_played_test(${name} "${options} --undrawn --step 1/30")
            set_tests_properties("play: ${name}" PROPERTIES TIMEOUT 1800 COST 200)
        else()
            add_played_test(${name} "${options} --step \${STEP:-1/60} ${kept}")
        endif()
    endforeach()
    # A dish by its hints alone, another one each day.
    add_test(NAME "play: a dish by its hints alone" WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
        COMMAND tools/steps/follow.sh $<TARGET_FILE:tavrin> ${CMAKE_BINARY_DIR}/players/follower turn 0 --interrupt 10)
    set_tests_properties("play: a dish by its hints alone" PROPERTIES TIMEOUT 1800 ENVIRONMENT "${PLAYED_ENVIRONMENT}")
    # Two hands in each dish, and then its hints alone. A seed that once found a dead end is better than any other.
    foreach(game BerryDoughnuts=3 GrilledFruitKabobs=4 RainbowSlush=1 StuffedFrenchToast=1 SweetFruitPie=231)
        string(REPLACE "=" ";" game ${game})
        list(GET game 0 dish)
        list(GET game 1 seed)
        add_played_test("${dish} with two hands"
            "--step 1/30 --undrawn --size 512x384 --recipe ${dish} --follow --two-hands 10 --seed ${seed}")
    endforeach()
    # Small children, long enough to come to a standstill. A seed that once failed joins them.
    foreach(seed 1 2 3 4 505)
        add_played_test("toddler ${seed}" "--step 1/30 --undrawn --size 512x384 --scene MainMenu --toddler 180 --seed ${seed}")
    endforeach()
endfunction()
