#include <benchmark/benchmark.h>

#include "engine/log.h"

int main(int argc, char** argv) {
    tavrelo::log_aloud = false;
    benchmark::Initialize(&argc, argv);
    if (benchmark::ReportUnrecognizedArguments(argc, argv)) return 1;
    benchmark::RunSpecifiedBenchmarks();
}
