// The desktop's own file picker, shown by a helper program that most Linux desktops have.
#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <optional>
#include <sstream>
#include <thread>
#include <utility>

#include "engine/devices.h"
#include "engine/game.h"
#include "engine/log.h"
#include "engine/object.h"

namespace tavrelo {

namespace {

// While this holds a value no dialog opens, and ask_for_file() answers from here.
std::optional<std::string> replacement;

bool is_installed(std::string_view program) {
    const char* path = std::getenv("PATH");
    std::istringstream folders{path ? path : ""};
    for (std::string folder; std::getline(folders, folder, ':');)
        if (access(fmt::format("{}/{}", folder, program).c_str(), X_OK) == 0) return true;
    return false;
}

// What the program printed, without its last line end; empty when it failed or was cancelled.
std::string output_of(std::vector<std::string> command) {
    // The pointers lead into the strings of command, so that must not change until the program is
    // started.
    std::vector<char*> arguments;
    for (auto& each : command) arguments.push_back(each.data());
    arguments.push_back(nullptr);
    int ends[2];
    // Close-on-exec keeps both ends out of the started program; the copy that adddup2 makes as its
    // standard output does stay open there.
    if (pipe2(ends, O_CLOEXEC)) return "";
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_adddup2(&actions, ends[1], STDOUT_FILENO);
    pid_t process = 0;
    int problem = posix_spawnp(&process, arguments[0], &actions, nullptr, arguments.data(), environ);
    posix_spawn_file_actions_destroy(&actions);
    // Our own writing end has to go before the reading starts: while it is open, read() would
    // never report the end.
    close(ends[1]);
    std::string output;
    char part[4096];
    // Reading comes before waiting, since a program with more to say than the pipe holds would
    // never finish.
    for (ssize_t got; (got = read(ends[0], part, sizeof part)) > 0;) output.append(part, std::size_t(got));
    close(ends[0]);
    int status = 0;
    // After a failed start there is no process to wait for. The status is 0 only after a normal
    // exit with code 0.
    if (problem || waitpid(process, &status, 0) != process || status != 0) return "";
    if (output.ends_with('\n')) output.pop_back();
    return output;
}

}  // namespace

void replace_file_picker(std::optional<std::string> answer) { replacement = std::move(answer); }

// Returns the request's id at once; the answer carries the same id, so the asker can match them.
int ask_for_file(object& who, const std::string& title, std::vector<std::string> patterns) {
    int id = new_request();
    if (replacement) {
        // The exchange leaves an optional that is still set, so later requests do not open a
        // dialog either.
        send_answer(&who, {"filepicker", *std::exchange(replacement, ""), id});
        return id;
    }
    // Both programs take the patterns in one argument, such as "*.txt *.json". No shell is
    // involved, so blanks need no quoting.
    std::string filter = fmt::format("{}", fmt::join(patterns, " "));
    std::vector<std::string> command;
    if (is_installed("zenity")) command = {"zenity", "--file-selection", "--title=" + title, "--file-filter=" + filter};
    else if (is_installed("kdialog")) command = {"kdialog", "--title", title, "--getopenfilename", ".", filter};
    if (command.empty()) {
        log_warning("no file picker: neither zenity nor kdialog is installed");
        send_answer(&who, {"no filepicker", "", id});
    } else {
        // The dialog stays open for long; the game goes on meanwhile.
        std::thread{[=, asker = ref<>{&who}] { send_answer(asker, {"filepicker", output_of(command), id}); }}.detach();
    }
    return id;
}

}  // namespace tavrelo
