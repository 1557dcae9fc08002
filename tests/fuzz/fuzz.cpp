// Feeds made-up files to everything that reads the player's: fuzz [options] FOLDER/cars.vaulk/
// The folder's name says which file, or which kind of message (network.h), is read; what was tried and reached new code
// is kept there.
#include <unistd.h>

#include <cstdint>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <string>

#include "ecu/tune_file.h"
#include "engine/files.h"
#include "engine/log.h"
#include "engine/room_file.h"
#include "engine/sprite.h"
#include "network.h"
#include "parts/inventory.h"
#include "parts/orders.h"
#include "parts/state.h"
#include "save/backup.h"
#include "save/bindings.h"
#include "save/cars.h"
#include "save/game_data.h"
#include "save/saved_files.h"
#include "save/state.h"
#include "save/touch_layout.h"
#include "team/business.h"
#include "team/races.h"
#include "team/team_cars.h"

using namespace tavrelo;

namespace {

// Aborts, which the fuzzer reports as a crash together with the input. Unlike assert, it also
// works in builds with NDEBUG.
void require(bool holds) {
    if (!holds) std::abort();
}

// Where the game itself looks for the file, so a file written here is the one the loaders read.
std::string path_of(const char* name) { return save_folder() + name; }

// Whatever team a file holds can race, and nobody shares a car.
void load_and_run_team() {
    // The file may give the team cars, so two that belong to it exist before it is read. They are
    // needed for each input, because the save is emptied before.
    for (int model : {20, 32}) save.car_data[AddNewCar(model)].galpao = 1;
    LoadGame();
    qrbn_car_sync_arrays();
    qrbn_car_repair_orphans();
    // Checked after the repair and before the day's business, which works with these lists.
    require(team.emp_func.size() <= team_size && team.emp_cars.size() <= save.vehicles.size());
    do_daily_business();
    for (TeamEmployee& racer : team.emp_func) {
        // A racer has no car, or one that exists and whose driver is this same racer. If two had
        // the same car, driver_of could return only one of them, and the check would fail for the
        // other.
        require(racer.emp_func_car == no_car || (car_of(racer) && driver_of(racer.emp_func_car) == &racer));
        qrbn_sim_resolve_race(racer);
    }
}

// One kind of file: its name, which is also the name of the folder with its inputs, and the loader
// it is fed to. Without an example, write_packages makes the first inputs.
struct tried_file {
    const char* name;
    void (*load)();
    std::string example;  // of a .vaulk file the text in it; such a file is also made of every input without a header
};
const tried_file tried_files[] = {
    {"cars.vaulk",
     [] {
         // Both lists must have the same length after loading, however many entries the file gave
         // each, and a save with cars must have a selected one.
         LoadAllCars();
         require(save.vehicles.size() == save.car_data.size());
         require(save.vehicles.empty() || save.selected_car());
     },
     R"({"vehicles":[20,1],"car_data":[{"motor":13,"plate":"ABC-1234","vinjecao":[1,2],"gears_mod":[3.1],"new":{}},{}]})"},
    {"gamedata.vaulk", load_and_run_team,
     R"({"cash":12.5,"idioma":3,"vehicles_array":1,"user":"Ana","emp_owned":2,"emp_patro":1,)"
     R"("emp_cars":"[1,0]","emp_func":"[{\"nome\":\"Bo\"},{}]","emp_func_car":"[0,1]","emp_run":"[2,3]",)"
     R"("emp_func_dist":"[402]","emp_func_conducao":"[50]","emp_trophy":"[2]","emp_history":"[{\"txt\":\"a\",\"day\":3}]"})"},
    {"inventory.vaulk", LoadInventory,
     R"({"inventory_data":"[{\"item_id\":\"motor_1\",\"value\":9,\"pistao\":1,\"vida\":3}]"})"},
    {"orders.ini", DeliveryLoad,
     "[meta]\nnext_order_id=2\norder_count=1\n[order_0]\norder_id=1\nday_ordered=3\narrival_time=9720000\nexpress=1\n"
     "status=0\nitem_count=1\nitem_0=\"pistao_forjado|4|4\"\n"},
    {"controlsmobile.ini", controls_init, "[controlsmobile]\nnitro_x=20\nnitro_y=1e3\nnitro_scale=0.5\n"},
    {"controls.sav", load_controls, "87\n83\n32\n81\n16\n17\n66\n90\n"},
    {"gamepad_controls.sav", gamepad_controls_load, "32776\r\n32775\n32771\n32769\n32774\n32773\n32772\n32770\n"},
    {"new.tvrlsave", load_whole_game},
    {"last.tvrlsave", load_whole_game},
    {"tvrl_backup.tvrlsave", [] { save_backup_import(path_of("tvrl_backup.tvrlsave")); }},
    {"mapa_veh0.txt",
     [] {
         // A map that is taken must survive being written and read again. One that is refused must
         // leave the car as it was, so it writes the same bytes as a new one.
         CarData car, second;
         bool taken = ft_read_file(read_file(path_of("mapa_veh0.txt")).bytes, car);
         require(taken ? ft_read_file(ft_write_saf(car, 0), second) : ft_write_saf(car, 0) == ft_write_saf({}, 0));
     },
     ft_write_saf({}, 0)},
    {"wrap.png", [] { release_sprite(sprite_from_png(path_of("wrap.png"))); },
     *from_base64("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAQAAAC1HAwCAAAAC0lEQVR42mNk+A8AAQUBAScY42YAAAAASUVORK5CYII=")},
    {"room.tmj", [] { read_room(path_of("room.tmj")); },
     R"({"width":1,"tilewidth":1280,"height":1,"tileheight":720,"layers":[{"type":"objectgroup","name":"a","objects":[]}]})"},
};

// Chosen once at the start from the folder's name and left alone afterwards. At least one of the
// two is set when inputs arrive, and the decoder goes first.
const tried_file* tried = nullptr;
const tried_decoder* decoder = nullptr;

// Builds the 64 bytes before the text: the five letters and a zero, the version from byte 6, then
// zeros up to 64.
std::string with_header(std::string_view text) {
    std::string file = "VAULK";
    file.resize(6);
    file += "1.4.0";
    file.resize(64);
    return file.append(text);
}

// A real save: as the game writes it, and without seal and scrambling, so that a change inside gets past the checksums.
void write_packages(const std::filesystem::path& folder) {
    // Cars, a motor and an order, so that the saved files have something in them. This needs the
    // save folder to be set up already.
    for (int model : {20, 32}) AddNewCar(model);
    inventory_add_motor("motor_5", 80);
    DeliveryPlaceOrderFromEngine(5, false);
    require(write_saved_files());
    write_file(folder / "sealed", read_file(path_of("last.tvrlsave")).bytes);
    std::vector<named_bytes> real, plain;
    for (auto& each : tried_files) {
        file_content file = read_file(path_of(each.name));
        // Leaves out the files this save did not write and those without an example of their own.
        if (file.state != file_state::read || each.example.empty()) continue;
        real.push_back({each.name, file.bytes});
        // A file with the header gets its example as plain text behind a new header; the others
        // are replaced by their example as it stands.
        plain.push_back({each.name, file.bytes.starts_with("VAULK") ? with_header(each.example) : each.example});
    }
    write_file(folder / "exported", pack_files(real));
    write_file(folder / "plain", pack_files(plain));
}

}  // namespace

extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
    namespace fs = std::filesystem;
    log_aloud = false;
    // In memory, which spares the disk at many inputs a second. The process number keeps fuzzers
    // running side by side out of each other's folders.
    set_save_folder("/dev/shm/tavrelo-fuzz-" + std::to_string(getpid()));
    make_folder(save_folder());
    std::atexit([] { remove_folder(save_folder()); });
    for (int i = 1; i < *count; i++) {
        // The parent of "cars.vaulk/" is "cars.vaulk", so the slash at the end is needed. A single
        // input inside the folder leads to the same name, and options without a slash match
        // nothing.
        fs::path folder = fs::path{(*arguments)[i]}.parent_path();
        for (auto& each : tried_decoders()) {
            if (folder.filename() != each.name) continue;
            decoder = &each;
            fs::create_directories(folder);
            write_file(folder / "example", each.example);
        }
        for (auto& each : tried_files) {
            if (folder.filename() != each.name) continue;
            tried = &each;
            fs::create_directories(folder);
            // The packages are made by the game itself, as their example would not fit into the
            // table.
            if (each.example.empty()) write_packages(folder);
            else write_file(folder / "example", each.example);
        }
    }
    // Without a known folder it lists the names that can be used and ends before any input is
    // tried.
    if (!tried && !decoder) {
        for (auto& each : tried_decoders()) std::puts(each.name);
        for (auto& each : tried_files) std::puts(each.name);
        std::exit(0);
    }
    return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    std::string_view bytes{reinterpret_cast<const char*>(data), size};
    // Messages are read straight from memory, so the files and the saved state below are not
    // touched.
    if (decoder) return decoder->read(bytes), 0;
    // Text without the header gets one, so that changes reach the reader behind it. Input that
    // brings its own header stays as it is, which lets the header be tried too.
    bool bare = std::string_view{tried->name}.ends_with(".vaulk") && !bytes.starts_with("VAULK");
    // Emptied for every input, as files left by the one before would change the result and make a
    // crash impossible to repeat.
    remove_folder(save_folder());
    make_folder(save_folder());
    write_file(path_of(tried->name), bare ? with_header(bytes) : bytes);
    settle_saved_files();
    // Loading may leave out what a file does not name, so the values of the last input must be
    // gone before.
    save = {};
    parts = {};
    // For a single file, only the saved file of the same name is checked afterwards. A package has
    // no example and may bring them all, so then every saved file is checked.
    tried->load();
    // Whatever was taken over can be saved and read again.
    for (auto& file : saved_files())
        if (file.name == tried->name || tried->example.empty()) require(file.can_read(file.content()));
    return 0;
}
