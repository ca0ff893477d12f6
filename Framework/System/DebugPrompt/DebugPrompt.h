/*
 * Splits the debug prompt in two: a factory that makes windows, and a prompt that asks through
 * them. The prompt knows the factory by its interface alone, so another source of windows can take
 * its place.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/RectTransform.h"
#include "Framework/System/DebugPrompt/IDebugPrompt.h"

namespace Nimb::Framework {

class DebugPromptSelectionView;
class DebugPromptTextView;

struct IDebugPromptFactory {
    // The tasks give plain pointers, as a window is destroyed through its scene object and not
    // deleted by the caller.
    virtual ~IDebugPromptFactory() = default;
    virtual Task<DebugPromptTextView*> InstantiatePromptTextAsync() = 0;
    virtual Task<DebugPromptSelectionView*> InstantiatePromptSelectionAsync() = 0;
};

// Makes a new window for each question.
class DebugPromptFactory : public Object, public IDebugPromptFactory {
public:
    using Interfaces = Types<IDebugPromptFactory>;

    explicit DebugPromptFactory(Named<RectTransform, "PromptRoot"> root) : _root(root.target) {}

    Task<DebugPromptTextView*> InstantiatePromptTextAsync() override;
    Task<DebugPromptSelectionView*> InstantiatePromptSelectionAsync() override;

private:
    // Defined in the source file, so it can be used there only.
    template <class View>
    Task<View*> InstantiateAsync(std::string key);

    Handle<RectTransform> _root;
};

class DebugPrompt : public Object, public IDebugPrompt {
public:
    using Interfaces = Types<IDebugPrompt>;

    explicit DebugPrompt(IDebugPromptFactory& promptFactory) : _promptFactory(promptFactory) {}

    // Title and choices are taken by value, because they are still read after the window has
    // loaded.
    Task<std::string> PromptStringAsync(std::string title) override;
    Task<int> PromptSelectionAsync(std::string title, std::vector<std::string> choices) override;

private:
    IDebugPromptFactory& _promptFactory;
};

}
