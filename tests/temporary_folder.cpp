// Every run of the tests has a temporary folder of its own, so that two runs at the same time do not meet.
#include <cstdlib>
#include <filesystem>

namespace {

// Before all other initialisation: some tests name their folder there.
[[gnu::constructor(101)]] void make_folder() {
    static char folder[] = "/tmp/tavrelo-tests-XXXXXX/";
    folder[sizeof folder - 2] = 0;
    if (!mkdtemp(folder)) return;
    folder[sizeof folder - 2] = '/';
    setenv("TEST_TMPDIR", folder, 1);
    std::atexit([] {
        std::error_code no_matter;
        std::filesystem::remove_all(folder, no_matter);
    });
}

}  // namespace
