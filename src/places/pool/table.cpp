#include "places/pool/table.h"

#include <box2d/box2d.h>

#include <algorithm>
#include <cmath>

namespace tavrelo {

namespace {

constexpr double metre = 50;  // px: the solver is most exact with things of about this size
constexpr double steps_a_second = 60;
constexpr double speed_per_impulse = 11.0 / 250;

constexpr float ball_bounce = 0.92f, cushion_bounce = 0.78f;
constexpr double drag = 0.006;          // share of its speed that a ball loses in a step
constexpr double rolling_loss = 0.016;  // px a step that the fastest one loses besides

// The cushions leave gaps for the pockets, and their ends are cut at a slant.
constexpr double cushion_depth = 18, corner_gap = 38, side_gap = 31, side_slant = 6;

b2Vec2 in_metres(point at) { return {float(at.x / metre), float(at.y / metre)}; }
double px_a_step(const b2Body& body) { return body.GetLinearVelocity().Length() * metre / steps_a_second; }

void add_fixture(b2Body& body, const b2Shape& shape, float bounce) {
    b2FixtureDef fixture;
    fixture.shape = &shape;
    fixture.density = 1;
    fixture.friction = 0;
    fixture.restitution = bounce;
    fixture.restitutionThreshold = 0.01f;
    body.CreateFixture(&fixture);
}

void add_cushions(b2World& world) {
    b2BodyDef fixed;
    b2Body& rails = *world.CreateBody(&fixed);
    auto [x, y] = cloth.middle();
    double long_side = cloth.width() / 2, short_side = cloth.height() / 2;
    auto add = [&](point a, point b, point c, point d) {
        b2Vec2 corners[] = {in_metres(a), in_metres(b), in_metres(c), in_metres(d)};
        b2PolygonShape shape;
        shape.Set(corners, 4);
        add_fixture(rails, shape, cushion_bounce);
    };
    for (int right : {-1, 1}) {
        double nose = x + right * long_side, back = nose + right * cushion_depth, end = short_side - corner_gap;
        add({nose, y - end}, {nose, y + end}, {back, y + end + cushion_depth}, {back, y - end - cushion_depth});
        for (int down : {-1, 1}) {
            nose = y + down * short_side, back = nose + down * cushion_depth, end = long_side - corner_gap;
            add({x + right * side_gap, nose}, {x + right * end, nose}, {x + right * (end + cushion_depth), back},
                {x + right * (side_gap - side_slant), back});
        }
    }
}

}  // namespace

struct pool_table::physics : b2ContactListener {
    b2World world{{0, 0}};
    std::vector<hit> hits;

    void BeginContact(b2Contact* contact) override {
        b2Body *first = contact->GetFixtureA()->GetBody(), *second = contact->GetFixtureB()->GetBody();
        if (first->GetType() == b2_staticBody || second->GetType() == b2_staticBody)
            return contact->SetRestitution(cushion_bounce);  // left alone, the livelier of the two would count
        for (b2Body* each : {first, second}) hits.push_back({each, px_a_step(*each)});
    }

    // All balls lose the same share, so they come to rest together: when the cue ball stops, the shot is over.
    void slow_down() {
        double fastest = 0;
        for (b2Body* each = world.GetBodyList(); each; each = each->GetNext())
            fastest = std::max(fastest, px_a_step(*each));
        if (fastest == 0) return;
        auto kept = float(std::max(0.0, 1 - drag - rolling_loss / fastest));
        for (b2Body* each = world.GetBodyList(); each; each = each->GetNext())
            each->SetLinearVelocity(kept * each->GetLinearVelocity());
    }
};

pool_table::pool_table() : physics_{std::make_unique<physics>()} {
    physics_->world.SetContactListener(physics_.get());
    add_cushions(physics_->world);
}

pool_table::~pool_table() = default;

pool_table::ball pool_table::put(point at) {
    b2BodyDef moving;
    moving.type = b2_dynamicBody;
    moving.position = in_metres(at);
    moving.fixedRotation = true;
    moving.bullet = true;  // a hard shot goes nearly a ball's width in a step
    b2CircleShape shape;
    shape.m_radius = float(ball_radius / metre);
    ball made = physics_->world.CreateBody(&moving);
    add_fixture(*made, shape, ball_bounce);
    return made;
}

void pool_table::take_off(ball which) { physics_->world.DestroyBody(which); }

void pool_table::strike(ball which, double direction, double impulse) {
    double push = impulse * speed_per_impulse * steps_a_second * which->GetMass();
    which->ApplyLinearImpulseToCenter(
        in_metres({push * std::cos(radians(direction)), -push * std::sin(radians(direction))}), true);
}

void pool_table::step() {
    physics_->hits.clear();
    physics_->world.Step(float(1 / steps_a_second), 8, 3);
    physics_->slow_down();
}

point pool_table::place_of(ball which) const {
    return {which->GetPosition().x * metre, which->GetPosition().y * metre};
}

double pool_table::speed_of(ball which) const { return px_a_step(*which); }

const std::vector<pool_table::hit>& pool_table::hits() const { return physics_->hits; }

}  // namespace tavrelo
