#pragma once

#include <string>
#include <utility>

#include "Engine/Core/Log.h"

namespace Nimb::Engine {

// Holds what is logged while it lives, a line each.
class HeardLog {
public:
    const std::string& Text() const { return _text; }
    std::string Take() { return std::exchange(_text, {}); }

private:
    std::string _text;
    Log::Listener _listener{[this](const LogLine& line) { _text += line.Text + "\n"; }};
};

}
