#pragma once

#include <string>
#include <unordered_map>

#include "Engine/Stories/StoryMessages.h"
#include "Engine/Stories/StoryTree.h"

namespace Nimb::Engine {

// Gives everything that has a name its number in the program, before any code refers to it.
class StoryNames {
public:
    // Reports names that are given twice.
    StoryNames(const StoryTree& tree, StoryProgram& program, StoryMessages& messages);

    // All answer -1 for an unknown name. Places are looked for from the inside out: in the flow, its knot, the story.
    int FindPlace(const std::string& path, int flow) const;
    int FindVariable(const std::string& name) const { return Find(_variables, name); }
    int FindExternal(const std::string& name) const { return Find(_externals, name); }
    int PlaceOf(const std::string& fullName) const { return Find(_places, fullName); }

    std::string FullName(int flow, const std::string& name) const;

private:
    using Numbers = std::unordered_map<std::string, int>;
    static int Find(const Numbers& numbers, const std::string& name);

    void DeclareVariables();
    void DeclareExternals();
    void DeclareFlow(const StoryFlow& flow, int parent);
    void DeclareLabels(const StoryBlock& block, int flow);
    void DeclareLabels(const StoryContents& contents, int flow);
    void DeclarePlace(std::string name, int parent, StoryPlaceKind kind, StoryPosition position);

    const StoryTree& _tree;
    StoryProgram& _program;
    StoryMessages& _messages;
    Numbers _places;
    Numbers _variables;
    Numbers _externals;
};

}
