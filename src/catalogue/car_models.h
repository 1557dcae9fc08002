// The car models as they leave the factory.
#pragma once
#include "car/car_state.h"
#include "catalogue/codes.h"
#include "engine/sprite.h"

namespace tavrelo {

// A 0 for an area, a tank or a bay: not given.
struct car_model {
    int id;
    const char* name = nullptr;           // nullptr: a variant that nobody can own under a name
    const char* full_name = nullptr;      // where a single car is described, if it differs
    const char* selector_name = nullptr;  // in the garage's car selector, if it differs
    const char* type = nullptr;           // body type, the same in every language
    int price = 10000;                    // with 250000 km on the clock
    int piston = 4;                       // cylinders, for part prices until an engine says how many it has
    sprite picture;                       // the bare body
    int drive = front_drive;
    double weight;        // tonnes
    double cx;            // drag coefficient
    double area = 0;      // frontal, m²
    double tank = 0;      // litres
    double bay = 0;       // room for an engine, litres
    bool blower = false;  // a supercharger may stick out of the bonnet
    int dazauto = 0;      // which of two remarks the mechanic makes about it
};

// An unknown id is taken for a light rear-driven car; its row has the id 0.
const car_model& find_car_model(int id);

// Gives the car the body of the model. What the model does not say stays as it is.
void GetCar(car_state& car, int model);

int BuyCars(int model);      // price of the model
int GetCarCofre(int model);  // room for an engine in litres, -1 for an unknown model

}  // namespace tavrelo
