// Messages and questions of the online screens, on a panel above them. One comes after the other; one that is raised in
// a race waits until the player is back.
#pragma once
#include <functional>
#include <string>

namespace tavrelo {

void show_message(std::string text);
void ask_yes_or_no(std::string question, std::function<void(bool yes)> answered);
// Not called when the player cancels.
void ask_text(std::string prompt, int most_letters, std::function<void(const std::string&)> answered,
              bool secret = false);

bool dialog_is_open();  // or waits

}  // namespace tavrelo
