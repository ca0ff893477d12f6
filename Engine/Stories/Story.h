#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Stories/Fwd.h"
#include "Engine/Stories/StoryFunction.h"

namespace Nimb::Engine {

struct StoryChoice {
    std::string Text;
    int Index = 0;
};

// A compiled story and how far it has come. It may be made on any thread, then belongs to one at a time.
class Story {
public:
    // Reads the compiled form. Throws a StoryException when it is broken.
    explicit Story(std::string_view json);
    explicit Story(std::shared_ptr<const StoryProgram> program);
    ~Story();
    Story(Story&&) noexcept;
    Story& operator=(Story&&) noexcept;

    // The compiled form that the constructor reads.
    std::string ToJson() const;

    bool CanContinue() const;
    // Goes on by one line. Its text ends with a line break, or is empty when there was nothing left to say. A failure,
    // be it of a bound function, ends the flow; the story can still go to another place.
    const std::string& Continue();
    const std::string& CurrentText() const { return _text; }

    // Empty while more text can still come.
    std::vector<StoryChoice> CurrentChoices() const;
    void Choose(int index);
    // Leaves everything that was going on for a knot, a stitch ("knot.stitch") or a label.
    void GoTo(std::string_view path);

    // Runs a function of the story aside and returns what it says. Lines, choices and the flow stay as they are.
    std::string EvaluateFunction(std::string_view name);
    StoryValue Variable(std::string_view name) const;

    // Stories need not use or even declare the function. Takes anything callable with bools, integers, floats and
    // texts.
    template <class Callable>
    void BindExternalFunction(std::string_view name, Callable function, StoryLookAhead lookAhead) {
        Bind(name, std::function(std::move(function)), lookAhead);
    }

private:
    struct Running;

    void Bind(std::string_view name, StoryFunction function, StoryLookAhead lookAhead);
    int RequirePlace(std::string_view path) const;
    void RequireRest() const;
    void EndFlow();

    std::shared_ptr<const StoryProgram> _program;
    std::unique_ptr<Running> _running;
    std::string _text;
};

}
