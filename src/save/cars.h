// The list of the player's cars: save.vehicles has the models, save.car_data the records, at the same places.
#pragma once

namespace tavrelo {

void LoadAllCars();  // and selects one
void SaveAllCars();  // the whole game, as SaveGame() does, but without showing the icon

// Gives the new car's place in the list. It is neither selected nor saved, and has no engine yet.
int AddNewCar(int model);

void select_car(int place);  // with a place where there is none, no car is selected
void select_existing_car();  // the first one, when there is none at the selected place

// Removes the selected car, selects another one and saves.
void DeleteCurrentCar();

// Makes the car at this place the one that drives: its record becomes driving.build.
void ApplyLoadedCarData(int index);

// The cylinders of the model in focus, for the shops, as long as the engine's are not known.
void GetPiston();

// Front wheels that were never chosen become the same as the rear ones.
void SyncVehiclesArray();

}  // namespace tavrelo
