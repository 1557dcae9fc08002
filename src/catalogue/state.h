// What the tables said of the car and the engine looked up last.
#pragma once
namespace tavrelo {

struct catalogue_state {
    int autorized_blower = 0;  // the car model may carry a supercharger
    int comando_type = 3;  // camshaft type of the installed engine, 1..4
    int espaco_litros = 0;  // engine-bay size of the car model, litres
    int drive = 1;  // driven wheels of the model: 1 front, 2 rear, 3 all
    int dazauto = 0;  // voice-line variant of the model for the mechanic
    // cooling points of the car: the car model table resets it to 0 and the player car adds the fitted cooling parts to it
    double ef = 0;
    int piston = 4;  // cylinder count of the installed engine or of the model
};

inline catalogue_state catalogue;

}  // namespace tavrelo
