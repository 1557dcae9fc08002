// Packets, field by field: whole numbers with their lowest byte first, texts ended by a zero byte.
#pragma once
#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>

#include "online/net/outside.h"

namespace tavrelo {

struct byte_writer {
    std::string bytes;

    // Of a number that is too large the lowest bytes are kept.
    template <std::integral Field>
    byte_writer& put(std::int64_t value) {
        for (std::size_t i = 0; i < sizeof(Field); i++) bytes += char(std::uint64_t(value) >> 8 * i);
        return *this;
    }
    byte_writer& text(std::string_view value) {
        bytes.append(value.substr(0, value.find('\0'))) += '\0';
        return *this;
    }
};

// Beyond the end it gives zeros and empty texts, and is no longer whole().
class byte_reader {
  public:
    explicit byte_reader(std::string_view bytes) : rest_{bytes} {}

    template <std::integral Field>
    Field get() {
        if (rest_.size() < sizeof(Field)) return fail(), Field{};
        std::uint64_t value = 0;
        for (std::size_t i = 0; i < sizeof(Field); i++) value |= std::uint64_t(std::uint8_t(rest_[i])) << 8 * i;
        rest_.remove_prefix(sizeof(Field));
        return Field(value);
    }
    std::string text(int most_letters) {
        auto end = rest_.find('\0');
        if (end == rest_.npos) return fail(), "";
        std::string value = clean_text(rest_.substr(0, end), most_letters);
        rest_.remove_prefix(end + 1);
        return value;
    }

    std::string_view rest() const { return rest_; }
    bool whole() const { return whole_; }
    void fail() { rest_ = {}, whole_ = false; }

  private:
    std::string_view rest_;
    bool whole_ = true;
};

}  // namespace tavrelo
