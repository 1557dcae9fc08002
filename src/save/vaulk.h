// A protected file of named, typed values: NAME.vaulk in the save folder.
//
// It begins with a header of 64 bytes: "VAULK" and a zero, the version "1.4.0" and a zero, the protection mode, zeros.
// One JSON object with a member for each value follows, as the protection mode says. Scrambling keeps honest players
// from editing by accident; it hides nothing.
#pragma once
#include <map>
#include <nlohmann/json.hpp>
#include <optional>
#include <string>
#include <string_view>

namespace tavrelo {

class Vaulk {
  public:
    enum protection { plain, base64, scrambled };
    enum kind {
        text,
        number,
        flag,    // true from 1 on
        record,  // a JSON object
        array,
        buffer,  // bytes, as nlohmann::json::binary
    };

    Vaulk(std::string name, protection mode);

    // A name that was not declared, or a default of the wrong kind, is a fault of the program and throws.
    void add_value(const std::string& name, kind type, nlohmann::json standard);
    const nlohmann::json& get(std::string_view name) const;  // the default until it is set
    void set(std::string_view name, nlohmann::json value);   // one of the wrong kind is refused, with a line in the log

    // The file as it is to lie on the disk, and back. Nothing changes when the bytes cannot be read.
    std::string file_bytes() const;
    bool read(std::string_view bytes);

    bool save() const;  // this file alone: not for those of the game, see save/saved_files.h
    bool load();        // false when there is none, or when it cannot be read

    const std::string& file_name() const { return file_name_; }

  private:
    struct value {
        kind type;
        nlohmann::json standard;
        std::optional<nlohmann::json> own;
        const nlohmann::json& current() const { return own ? *own : standard; }
    };
    const value& find(std::string_view name) const;
    bool unpack(std::string_view bytes, bool& old_key);

    std::string file_name_;
    protection mode_;
    std::map<std::string, value, std::less<>> values_;
};

}  // namespace tavrelo
