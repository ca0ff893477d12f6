#pragma once

#include <string>

#include "Engine/Objects/Templates.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"

namespace Nimb::Game {

// Adds what floats over the player's village. Each decorator has an object of its own, as the pin groups show and hide
// them one by one.
template <class T>
void AddPins(MyVillageDecoratorCollection& village, Container& container, const std::string& name) {
    SceneObject& root = CreateScaffoldChild(name, village.Owner().Layer, village.GetTransform()).Owner();
    // It wakes when it has its services.
    root.SetActive(false);
    village.Add(InstantiateComponent2<T>(container, root));
}

}
