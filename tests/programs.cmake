# The programs that ./check runs. They lie beside the game's assets.
find_package(GTest REQUIRED)
find_package(benchmark REQUIRED)

file(GLOB_RECURSE TESTS CONFIGURE_DEPENDS tests/*.cpp)
list(FILTER TESTS EXCLUDE REGEX "/tests/(bench|fuzz|monkey|tour)/")
add_executable(tests ${TESTS})
target_link_libraries(tests game drawings sound_makers GTest::gtest_main)

file(GLOB BENCHMARKS CONFIGURE_DEPENDS tests/bench/*.cpp)
add_executable(bench ${BENCHMARKS})
target_link_libraries(bench game benchmark::benchmark)

add_executable(tour tests/tour/tour.cpp)
target_link_libraries(tour game)

file(GLOB MONKEY CONFIGURE_DEPENDS tests/monkey/*.cpp)
add_executable(monkey ${MONKEY} tests/sanitizer.cpp)
target_link_libraries(monkey game GTest::gtest)
