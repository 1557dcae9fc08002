/*
 * Turns a set of declared, typed values into the bytes of a .vaulk file and back. Values are
 * declared with add_value() before anything is read, because unpack() refuses a file with a name
 * it does not know. Every new value, from the program or from a file, passes through accepted(),
 * so what is held has the declared kind. file_bytes() and unpack() mirror each other step by step,
 * and a change to one needs the matching change in the other.
 */
#include "save/vaulk.h"

#include <cmath>
#include <cstdint>
#include <stdexcept>

#include "engine/files.h"
#include "engine/log.h"
#include "save/saved_files.h"

namespace tavrelo {

namespace {

constexpr std::string_view magic{"VAULK\0", 6}, version{"1.4.0\0", 6};
constexpr std::size_t header_size = 64;
constexpr std::size_t most_text = 32 << 20;

// Files of the game's first builds were scrambled with the old key.
constexpr std::int64_t key = 1'366'613'401, old_key = 740'285'923;

// Each byte is XORed with the low byte of a state that depends on the start value alone, so a
// second pass with the same value restores the input. Files on the disk depend on these exact
// shifts and their order.
std::string scramble(std::string_view bytes, std::int64_t state) {
    std::string mixed{bytes};
    for (char& byte : mixed) {
        state ^= state << 13;
        // The state must stay signed: an unsigned one would shift in zeros, give other bytes once
        // the state is negative, and make existing files unreadable.
        state ^= state >> 17;  // copies the sign down
        state ^= state << 5;
        byte = char(byte ^ char(state));
    }
    return mixed;
}

template <class... Args>
void report(log_level level, fmt::format_string<Args...> text, Args&&... args) {
    write_log(level, "########## Vaulk: " + fmt::format(text, std::forward<Args>(args)...));
}

// Brings the value into the form that is kept; nothing when it is of another kind.
std::optional<nlohmann::json> accepted(Vaulk::kind type, nlohmann::json value) {
    // JSON cannot express infinity or NaN. The library would write null for them, which is of the
    // wrong kind when it is read back.
    bool finite = !value.is_number_float() || std::isfinite(value.get<double>());
    switch (type) {
        case Vaulk::text:
            if (value.is_string()) return value;
            break;
        case Vaulk::number:
            if (value.is_number() && finite) return value;
            break;
        case Vaulk::flag:
            if (value.is_boolean()) return value;
            // Numbers are turned into a real boolean here: 1 and 2.5 give true, 0.5 and -1 give
            // false.
            if (value.is_number() && finite) return value.get<double>() >= 1;
            break;
        case Vaulk::record:
            if (value.is_object()) return value;
            break;
        case Vaulk::array:
            if (value.is_array()) return value;
            break;
        case Vaulk::buffer:
            if (value.is_binary()) return value;
            break;
    }
    return {};
}

}  // namespace

Vaulk::Vaulk(std::string name, protection mode) : file_name_{std::move(name) + ".vaulk"}, mode_{mode} {}

void Vaulk::add_value(const std::string& name, kind type, nlohmann::json standard) {
    auto kept = accepted(type, std::move(standard));
    if (!kept)
        throw std::logic_error{"Vaulk value \"" + name + "\" has a default value which isn't of the correct type"};
    // Declaring a name again replaces its kind and default, and drops a value that was set.
    values_.insert_or_assign(name, value{type, std::move(*kept), {}});
}

const Vaulk::value& Vaulk::find(std::string_view name) const {
    auto found = values_.find(name);
    if (found == values_.end())
        throw std::logic_error{fmt::format("Vaulk value name \"{}\" doesn't exist--did you get the name wrong?", name)};
    return found->second;
}

const nlohmann::json& Vaulk::get(std::string_view name) const { return find(name).current(); }

void Vaulk::set(std::string_view name, nlohmann::json fresh) {
    // find() is const and shared with get(). The cast is allowed since set() itself is not const
    // and works on a changeable object.
    auto& target = const_cast<value&>(find(name));
    if (auto kept = accepted(target.type, std::move(fresh))) target.own = std::move(*kept);
    else
        report(log_level::warning, "Tried to set the value of {} to something other than it's type. Ignoring request.",
               name);
}

std::string Vaulk::file_bytes() const {
    nlohmann::json document = nlohmann::json::object();
    for (auto& [name, value] : values_) {
        auto& current = value.current();
        if (value.type == buffer) {
            auto& bytes = current.get_binary();
            // JSON text has no type for raw bytes, so a buffer is written as a base64 string.
            // unpack() recognizes it by the declared kind.
            document[name] = to_base64({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
        } else {
            document[name] = current;
        }
    }
    // With the replace handler, invalid UTF-8 in a string is written as a replacement character.
    // The default handler would throw and end the save.
    std::string payload = document.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
    if (mode_ == base64) payload = to_base64(payload);
    // Compression comes first, since scrambled bytes hardly shrink.
    if (mode_ == scrambled) payload = scramble(deflate(payload), key);

    std::string header{magic};
    header += version;
    header += char(mode_);
    // The mode byte has landed at offset 12, after 6 bytes of magic and 6 of version. This fills
    // the rest with zeros up to offset 64.
    header.resize(header_size);
    return header + payload;
}

bool Vaulk::unpack(std::string_view bytes, bool& with_old_key) {
    auto failed = [&](const char* reason) {
        report(log_level::error, "error loading file \"{}\" | {}", file_name_, reason);
        return false;
    };
    auto version_end = bytes.find('\0', magic.size());
    // A version of another length is accepted as long as its closing zero and the mode byte fit in
    // the header. For "1.4.0" they lie at 11 and 12. Without a zero, find() gives npos, which the
    // last test also catches.
    if (!bytes.starts_with(magic) || bytes.size() < header_size || version_end >= header_size - 1)
        return failed("File is not a real Vaulk file");

    std::string_view payload = bytes.substr(header_size);
    std::optional<std::string> text;
    switch (bytes[version_end + 1]) {
        case base64:
            text = from_base64(payload);
            break;
        case scrambled:
            text = inflate(scramble(payload, key), most_text);
            // The header does not say which key was used. The old one is tried when the current
            // one yields nothing that inflates.
            if (!text) with_old_key = bool(text = inflate(scramble(payload, old_key), most_text));
            break;
        // The mode is taken from the file, not from mode_. An unknown one is read as plain text,
        // and the JSON parser decides.
        default:
            text = payload;
    }
    if (!text) return failed("damaged");
    auto document = parse_json(*text);
    if (!document || !document->is_object()) return failed("its text is no JSON object");
    // All names are checked before the first set(), so an unknown one leaves every value
    // untouched. A member of the wrong kind does not stop the load: set() logs it and keeps the
    // old value. Values that the file lacks also stay as they are.
    for (auto& [name, member] : document->items())
        if (!values_.contains(name)) return failed(fmt::format("unknown value \"{}\"", name).c_str());

    for (auto& [name, member] : document->items()) {
        std::optional<std::string> decoded;
        if (find(name).type == buffer && member.is_string())
            decoded = from_base64(member.get_ref<const std::string&>());
        // A buffer whose text is not valid base64 goes to set() as a string and is refused there.
        if (decoded) set(name, nlohmann::json::binary({decoded->begin(), decoded->end()}));
        else set(name, std::move(member));
    }
    return true;
}

bool Vaulk::read(std::string_view bytes) {
    bool with_old_key = false;
    return unpack(bytes, with_old_key);
}

bool Vaulk::save() const {
    if (!write_file(save_folder() + file_name_, file_bytes())) {
        report(log_level::error, "error saving file \"{}\"", file_name_);
        return false;
    }
    report(log_level::info, "saved file to: {}", file_name_);
    return true;
}

bool Vaulk::load() {
    file_content file = read_saved_file(file_name_);
    // A missing file is normal and leaves no line in the log; unpack() reports a damaged one.
    if (file.state == file_state::missing) return false;
    bool with_old_key = false;
    if (!unpack(file.bytes, with_old_key)) return false;
    report(log_level::info, "loaded file : {}", file_name_);
    if (with_old_key)  // the next save has the new one
        report(log_level::info, "chave de criptografia antiga detectada em \"{}\" - migrando para a nova chave...",
               file_name_);
    return true;
}

}  // namespace tavrelo
