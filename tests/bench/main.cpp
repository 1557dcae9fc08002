// Every benchmark has a limit in its name, "(below 5 ms)". One that takes more than five times as long fails: so
// much is more than a slow machine explains. Time that it waited for a busy one does not count. With --brief only those
// are printed.
#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include <algorithm>
#include <string_view>

#include "engine/log.h"

namespace {

struct judge : benchmark::ConsoleReporter {
    judge() : ConsoleReporter{OO_Tabular} {}

    bool brief = false, sound = true;

    bool ReportContext(const Context& machine) override { return brief || ConsoleReporter::ReportContext(machine); }

    void ReportRuns(const std::vector<Run>& runs) override {
        if (!brief) ConsoleReporter::ReportRuns(runs);
        for (const Run& run : runs) {
            std::string name = run.benchmark_name();
            std::size_t place = name.find("(below ");
            double limit = place == name.npos ? 0 : std::atof(&name[place + 7]);
            double cores = name.find("on 8 cores") == name.npos ? 1 : 8;
            double took = std::min(run.GetAdjustedRealTime(), run.GetAdjustedCPUTime() / cores);
            if (took <= 5 * limit) continue;
            sound = false;
            fmt::print("Too slow: {}: {:.3f} ms\n", name, took);
        }
    }
};

}  // namespace

int main(int count, char** arguments) {
    tavrelo::log_aloud = false;
    judge reporter;
    if (count > 1 && arguments[1] == std::string_view{"--brief"}) {
        reporter.brief = true;
        arguments[1] = arguments[0];
        arguments++, count--;
    }
    benchmark::Initialize(&count, arguments);
    if (benchmark::ReportUnrecognizedArguments(count, arguments)) return 1;
    benchmark::RunSpecifiedBenchmarks(&reporter);
    return reporter.sound ? 0 : 1;
}
