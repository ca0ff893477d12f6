#pragma once

#include <string>
#include <vector>

#include "Engine/Objects/Component.h"
#include "Server/Fwd.h"

namespace Nimb::Server {

// Something that a finger can press, unless something else lies before it.
struct Choice {
    // Where it stands in its screen. All rows of a list are of one kind, and have names by their words.
    std::string Kind, Name;
    Vector2 Place;
    const Component* Button = nullptr;

    // Hidden parts of the interface wait outside, where no finger gets.
    bool IsOnScreen() const;
    // Takes long. Only until the next frame.
    bool IsInFront() const;
};

std::vector<Choice> FindChoices();

}
