#pragma once

#include <functional>
#include <memory>
#include <string>

namespace Nimb::Engine {

// Lets one page in the player's browser speak with the game. It listens on this machine alone, and answers only the
// page's own origin, which must know a secret that holds for this page.
class PageBridge {
public:
    using Hear = std::function<void(const std::string& message)>;

    // The cookies are "name=value" with semicolons between them. Messages come on a thread of their own. Throws an
    // IoException when no port is free.
    PageBridge(const std::string& pageAddress, const std::string& cookies, Hear hear);
    // The page hears that the game is done with it.
    ~PageBridge();

    // For the browser. The part behind the hash sign never leaves it.
    const std::string& Address() const;
    void Evaluate(std::string script);

private:
    struct State;
    std::unique_ptr<State> _state;
};

}
