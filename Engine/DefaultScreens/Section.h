#pragma once

#include <array>
#include <functional>

#include "Engine/DefaultScreens/PartLook.h"
#include "Engine/DefaultScreens/RegisterScreen.h"

namespace Nimb::Engine {

// An object that parts are put on, with a column or row for each of their places.
struct Section {
    SceneObject* Object = nullptr;
    SectionShape Shape = SectionShape::Card;
    // What stands on it has the colour of the next one.
    int Depth = 0;
    // The way out. Null within a screen.
    Button* Close = nullptr;
    std::array<Transform*, PartPlaceCount> Places{};
    // Removes what has stayed empty.
    std::function<void()> Tidy = [] {};

    Transform& At(PartPlace place) const { return *Places[static_cast<std::size_t>(place)]; }
    // All places that are not listed are the rest.
    void Arrange(Transform& rest, std::initializer_list<std::pair<PartPlace, Transform*>> places);
};

namespace Sections {

// The root of a screen, which never wakes.
Section MakeScreen(ScreenKind kind, const std::string& name);
// For a component inside of the section of another one.
Section AddWithin(const Section& outer, const std::string& name, Transform& parent);
// What a list or grid makes its cells from: a hidden original under it.
Section AddRowCell(const std::string& name, Transform& parent, int depth);
Section AddTileCell(const std::string& name, Transform& parent, int depth);
// For lists within cells.
Section AddSmallTileCell(const std::string& name, Transform& parent, int depth);
// For components that stand on a control, which has its own parts already.
Section Inside(SceneObject& control, int depth);
Section InWorld(SceneObject& object);

// Gives a cell the height that its parts need.
void FitHeight(RectTransform& cell);

}

}
