// Full disks, locked and damaged files: the player is told, and nothing that was there is lost.
#include <fcntl.h>
#include <fmt/format.h>
#include <gtest/gtest.h>
#include <sys/mount.h>
#include <sys/stat.h>
#include <unistd.h>

#include <filesystem>

#include "../errors.h"
#include "engine/files.h"
#include "engine/testing.h"
#include "frontend/state.h"
#include "save/cars.h"
#include "save/game_data.h"
#include "save/notices.h"
#include "save/saved_files.h"
#include "save/state.h"
#include "world/state.h"

using namespace tavrelo;
namespace fs = std::filesystem;

namespace {

void load() {
    // Cleared first, so that whatever a test sees afterwards was read from the files.
    save = {};
    world = {};
    settle_saved_files();
    LoadAllCars();
    LoadGame();
}

// Saves as the garage does, and tells what the player reads then.
std::string save_and_read(headless& game) {
    SaveGame();
    create<alert_save>(0, 0, "System");
    game.frame();
    game.frame();
    // Joins all lines marked [!], so two notices at once would match neither expected text.
    std::string words;
    for (auto& text : game.texts())
        if (text.text.starts_with("[!]")) words += text.text;
    // Otherwise the next call would read this notice again.
    for (auto* notice : all<save_notice>()) notice->remove();
    return words;
}

const std::string saved = "[!] PROGRESS SAVED SUCCESSFULLY", not_saved = "[!] PROGRESS COULD NOT BE SAVED";

// Until it goes, files count as another user's.
struct as_nobody {
    // Only the effective user changes. The real and the saved one stay root, which is what lets
    // the destructor switch back.
    as_nobody() { EXPECT_EQ(seteuid(65534), 0); }
    ~as_nobody() { EXPECT_EQ(seteuid(0), 0); }
};

std::string bytes_of(const std::string& name) { return read_file(save_folder() + name).bytes; }

}  // namespace

TEST(trouble, on_a_full_disk_the_old_game_stays) {
    if (getuid()) GTEST_SKIP() << "only root can make a small disk";
    headless game;
    std::string disk = save_folder() + "disk";
    make_folder(disk);
    // A small disk in memory: 64 fillers of 4096 bytes make up its whole 256 KiB, so saves must
    // start to fail before the loop ends.
    ASSERT_EQ(mount("none", disk.c_str(), "tmpfs", 0, "size=256k"), 0);
    set_save_folder(disk);
    load();
    frontend.idioma = 1;
    AddNewCar(20);
    int failures = 0;
    for (int filled = 0; filled < 64; filled++) {  // with ever less room
        // before is the cash of the last good save and world.cash is one more. After the reload
        // the notice decides which is right: before + 1 if it told of success, before if not.
        double before = world.cash++;
        std::string words = save_and_read(game);
        // Anything but the success text must be exactly the failure text; silence fails too.
        EXPECT_EQ(words, words == saved ? saved : not_saved);
        failures += words == not_saved;
        load();
        EXPECT_EQ(world.cash, words == saved ? before + 1 : before);
        EXPECT_EQ(save.vehicles.size(), 1u);
        write_file(disk + "/filler" + std::to_string(filled), std::string(4096, 'x'));
    }
    EXPECT_TRUE(logged_error());
    EXPECT_GT(failures, 1);
    // At least five of the 64 rounds must succeed, or the test would say little about saving with
    // room left.
    EXPECT_LT(failures, 60);
    umount(disk.c_str());
}

TEST(trouble, a_folder_or_file_that_must_not_be_written_is_told_in_every_language) {
    if (getuid()) GTEST_SKIP() << "only root can act for two users";
    headless game;
    load();
    save_now();
    const std::string before = bytes_of("gamedata.vaulk");
    const char* words[] = {"[!] NÃO FOI POSSÍVEL SALVAR O PROGRESSO",     "[!] PROGRESS COULD NOT BE SAVED",
                           "[!] NO SE PUDO GUARDAR EL PROGRESO",          "[!] IMPOSSIBILE SALVARE IL PROGRESSO",
                           "[!] IMPOSSIBLE D'ENREGISTRER LA PROGRESSION", "[!] 进度保存失败",
                           "[!] НЕ УДАЛОСЬ СОХРАНИТЬ ПРОГРЕСС",           "[!] 進行状況を保存できませんでした"};
    for (mode_t folder : {0755, 0777}) {  // the second lets others in, but not write the file
        chmod(save_folder().c_str(), folder);
        // The language itself is the counter, so the notice appears in the language whose text is
        // looked up in words.
        for (frontend.idioma = 0; frontend.idioma < tongue::count; frontend.idioma++) {
            // Lasts for one pass only: chmod() and the final comparison need root again.
            as_nobody other;
            world.cash++;
            EXPECT_EQ(save_and_read(game), words[frontend.idioma]);
            EXPECT_TRUE(logged_error("is locked"));
            EXPECT_EQ(count<jogo_salvo>(), 0);
        }
        EXPECT_EQ(bytes_of("gamedata.vaulk"), before);
    }
}

TEST(trouble, free_mode_writes_nothing) {
    headless game;
    load();
    frontend.sandbox = 1;
    save_and_read(game);
    // Success is reported although nothing is written, so free mode shows no false alarm.
    EXPECT_TRUE(save_now());
    LoadGame();
    EXPECT_TRUE(fs::is_empty(save_folder()));
}

TEST(trouble, a_damaged_file_is_kept_and_nothing_is_lost) {
    headless game;
    load();
    AddNewCar(20);
    world.cash = 3;
    save_now();
    const std::string good = bytes_of("cars.vaulk");
    std::string flipped = good;
    flipped[good.size() / 2] ^= 1;
    int kept = 0;
    // Empty, only the first 64 bytes, one byte short, one bit changed, another kind of file, and
    // 20 MiB of filler.
    for (auto& damaged : {std::string{}, good.substr(0, 64), good.substr(0, good.size() - 1), flipped,
                          std::string{"\x89PNG and so on"}, std::string(20 << 20, 'x')}) {
        write_file(save_folder() + "cars.vaulk", damaged);
        game.restart();
        load();
        EXPECT_TRUE(logged_error());
        EXPECT_EQ(world.cash, 3);
        // The start itself puts the good file back, without a save, so each round begins whole
        // again. The spoilt one goes to the next number, damaged-1 to damaged-6.
        EXPECT_EQ(bytes_of("cars.vaulk"), good);
        EXPECT_EQ(bytes_of(fmt::format("damaged-{}/cars.vaulk", ++kept)), damaged);
    }
}

TEST(trouble, what_this_build_cannot_read_is_kept_when_it_saves) {
    headless game;
    write_file(save_folder() + "cars.vaulk", "from the future");
    game.restart();
    load();
    EXPECT_TRUE(logged_error());
    // There is no package to mend it from, so the file stays in place until the first save, which
    // moves it aside before writing its own.
    EXPECT_EQ(bytes_of("cars.vaulk"), "from the future");
    frontend.idioma = 1;
    game.frames(2);
    EXPECT_TRUE(game.shows("[!] SAVED GAME DAMAGED: SOME OF IT MAY BE MISSING"));
    save_now();
    EXPECT_EQ(bytes_of("damaged-1/cars.vaulk"), "from the future");
}

TEST(trouble, a_package_from_outside_writes_nothing_but_saves) {
    // One name leads out of the folder and the other is not a file of the saved game. The package
    // is refused as a whole and left where it is.
    write_file(save_folder() + "new.tvrlsave", pack_files({{"../outside", "x"}, {"controls.sav", "65"}}));
    settle_saved_files();
    EXPECT_TRUE(logged_error());
    EXPECT_EQ(list_files(save_folder(), ""), std::vector<std::string>{"new.tvrlsave"});
    EXPECT_FALSE(file_exists(save_folder() + "../outside"));
}
