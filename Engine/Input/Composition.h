#pragma once

#include <string>
#include <utility>

namespace Nimb::Engine {

// What the player's input method is putting together, such as a Korean syllable.
class Composition {
public:
    static Composition& Instance();

    void Take(const std::string& text);
    // The game keeps its text where it stands, and the input method has to begin anew.
    void Leave();
    // Many input methods still hand over what was left. It is in the text already.
    bool TakeLeft(const std::string& text);
    bool TakeReset() { return std::exchange(_isResetWanted, false); }

private:
    std::string _text;
    std::string _left;
    bool _isResetWanted = false;
};

}
