/*
 * Moves the game's clock on and turns one day into the next. While the clock runs, world_clock
 * adds seconds to world.hour and calls begin_day at midnight, which renews registrations, prices,
 * offers and stock. A pause stops both the clock and the classifieds; a locked hour, a host's hour
 * or the menu rooms stop the clock alone.
 */
#include "world/clock.h"

#include "ai/impound.h"
#include "catalogue/classifieds.h"
#include "computer/state.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/dt.h"
#include "frontend/state.h"
#include "garage/state.h"
#include "online/state.h"
#include "parts/engine_shop.h"
#include "parts/orders.h"
#include "workshop/state.h"
#include "world/championships.h"
#include "world/sponsors.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

constexpr double midnight = 86400;

// A day lasts 24 minutes, and every three of them the classifieds have other cars.
struct world_clock : world_part {
    // In frames. A day takes 86400 / 72 = 1200 ticks of 72 frames, which is 24 minutes at 60
    // frames a second; 180 ticks of 60 frames make the three minutes.
    ticker time{72}, ads{60};

    void step() override {
        bool runs = !frontend.esc;
        bool stands = desktop.horatravada || online.hosts_hour || in_any_room({"Menu", "Start"});
        if (time.ticks() && runs && !stands) world.hour += 72;
        if (ads.ticks() && runs && ++world._zev_ad_timer >= 180) {
            AtualizarAnuncios();
            world._zev_ad_timer = 0;
        }
        if (world.hour >= midnight) begin_day(0);
        if (!in_room("Garage")) return;
        int hour = int(world.hour / 3600);
        // The fraction is cut off, so deliveries arrive until just before 21 o'clock.
        if (hour >= 10 && hour <= 20) DeliveryCheckArrivals();
        keep_or_lose_sponsor();
    }
};
const world_part_kind<world_clock> kind{turn::calendar_days};

}  // namespace

double hour_of_sky() { return online.hosts_hour.value_or(world.hour); }

void draw_fuel_prices(double nitrometano_from, double nitrometano_to) {
    world.gasolina = random_real(5.5, 7.1);
    world.alcool = random_real(3.5, 4.2);
    world.metanol = random_real(12, 18);
    world.nitrometano = random_real(nitrometano_from, nitrometano_to);
}

void begin_day(double hour) {
    // A fee is good until the day of the race is over. Who raced, even past midnight, may register for the next week.
    for (auto& each : championships) {
        int& registration = world.*each.registration;
        // Compares with the day that is ending, so this loop has to run before world.day is
        // raised.
        if (each.weekday == weekday(world.day) || registration == camp_raced) registration = camp_not_entered;
    }
    world.hour = hour;
    if (++world.day > 28) {
        world.day = 1;
        world.state++;
    }
    // After day 28 of season 4 comes day 1 of season 1 in the next year, and only then is the
    // sponsor reviewed.
    if (world.state > 4) {
        world.state = 1;
        world.year++;
        review_sponsor();
    }
    draw_fuel_prices();
    workshop.comprou_dina = 0;
    PatioNovoDia();
    GerarPatrocinios();
    RamtorqGenerateEngineStock();
    DeliveryCheckArrivals();
    hub._refresh_encomendas = true;
}

}  // namespace tavrelo
