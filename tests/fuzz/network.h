// Made-up bytes for everything that reads what another machine has sent.
#pragma once
#include <span>
#include <string>
#include <string_view>

struct tried_decoder {
    const char* name;
    void (*read)(std::string_view bytes);
    std::string example;
};
std::span<const tried_decoder> tried_decoders();
