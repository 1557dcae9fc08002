// The mechanic's laptop, on which he shows what he has found under the car. Each paid service is a page of it.
#pragma once
#include <memory>
#include <optional>
#include <string_view>

#include "frame/question.h"
#include "frame/text8.h"
#include "workshop/dyno/work_wait.h"

namespace tavrelo {

// It comes when the lift is at the top, slides in, and slides out again while the lift goes down.
class service_page {
  public:
    virtual ~service_page() = default;
    void step();
    void draw();

    bool leaving() const { return exit_revisao; }
    bool waits() const { return _wait.has_value(); }

  protected:
    struct wording {
        text8 title;
        text8 will_cost = everywhere(""), doing = everywhere(""), done = everywhere("");  // of a page with a job
    };
    service_page(const wording& words, double slide) : _words{words}, _slide{slide} {}

    virtual void show() = 0;    // draws what is on the screen and beside it
    virtual void listen() = 0;  // not while a question is open or the page is leaving
    virtual void agreed() {}    // to ask()

    void ask(double price);
    void begin_work() { _wait.emplace(); }  // the page leaves after it
    void leave() { exit_revisao = true; }
    void put_away();  // by the player, once he could read what he has paid for
    bool at_rest() const;

    // Places are seen from the middle of the laptop.
    box area(double x, double y, double width, double height) const;
    void write(double x, double y, std::string_view text, color fill, double width) const;
    void write_row(double y, const text8& label, std::string_view value, color fill) const;

    // Beside the laptop: the upper one does the job, the lower one leaves.
    enum side_button { job_button, leave_button };
    box area(side_button which) const { return area(500, which == job_button ? 80 : 160, 230, 70); }
    void draw_button(side_button which, const text8& label, bool focused) const;

  private:
    const wording& _words;
    double _slide;  // share of the way that it slides in a frame
    double _notebook_x = 1600, _notebook_y = 360;
    double _alpha_notebook = 0;  // of the darkness behind it
    bool exit_revisao = false;
    press_guard _reading;
    question _sure;
    double _price = 0;
    panel _plate;
    std::optional<work_wait> _wait;
};

std::unique_ptr<service_page> make_review_page();
std::unique_ptr<service_page> make_gearbox_page();
std::unique_ptr<service_page> make_limits_page();

}  // namespace tavrelo
