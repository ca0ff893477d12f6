/*
 * Numbers variables, places and external functions by their index in the program's lists, and
 * keeps maps from full names to those numbers. The constructor does all declaring, and the order
 * matters: places are checked against the variables, and externals look for a function among the
 * finished places. Names given twice are reported, and the first one keeps the name.
 */
#include "Engine/Stories/StoryNames.h"

#include <fmt/format.h>

namespace Nimb::Engine {

StoryNames::StoryNames(const StoryTree& tree, StoryProgram& program, StoryMessages& messages)
    : _tree(tree), _program(program), _messages(messages) {
    DeclareVariables();
    // Place 0 is the start. Its empty name makes FullName return labels there without a prefix, so
    // they share their names with the knots.
    _program.Places.push_back({.Kind = StoryPlaceKind::Flow});
    for (const StoryFlow& knot : tree.Knots) DeclareFlow(knot, -1);
    DeclareLabels(tree.Start.Block, 0);
    DeclareExternals();
}

int StoryNames::Find(const Numbers& numbers, const std::string& name) {
    const auto found = numbers.find(name);
    return found == numbers.end() ? -1 : found->second;
}

std::string StoryNames::FullName(int flow, const std::string& name) const {
    const std::string& outer = _program.Places[flow].Name;
    return outer.empty() ? name : outer + "." + name;
}

// From the stitch "knot.one", the path "b" is tried as "knot.one.b", then "knot.b", then "b".
// Knots have no parent, so the last try needs its own line behind the loop.
int StoryNames::FindPlace(const std::string& path, int flow) const {
    for (; flow >= 0; flow = _program.Places[flow].Parent) {
        if (const int place = Find(_places, FullName(flow, path)); place >= 0) return place;
    }
    return Find(_places, path);
}

void StoryNames::DeclareVariables() {
    for (const StoryVariable& variable : _tree.Variables) {
        const auto number = static_cast<int>(_program.Variables.size());
        if (!_variables.emplace(variable.Name, number).second) {
            _messages.Report(StoryMessageKind::Error, variable.Position,
                             fmt::format("There is another variable \"{}\".", variable.Name));
        }
        // Added even for a name given twice, so that numbers and indices stay in step.
        _program.Variables.push_back(variable.Name);
    }
}

// Several files may declare the same function that they call.
void StoryNames::DeclareExternals() {
    for (const StoryExternalFunction& external : _tree.Externals) {
        const auto number = static_cast<int>(_program.Externals.size());
        // Nothing is added for a repeated declaration, so the next one gets the same number.
        if (!_externals.emplace(external.Name, number).second) continue;
        const int place = Find(_places, external.Name);
        const bool isFunction = place >= 0 && _program.Places[place].Kind == StoryPlaceKind::Function;
        // A knot of the same name is kept with the external only if it is a function; -1 means
        // there is none.
        _program.Externals.push_back({external.Name, isFunction ? place : -1});
    }
}

void StoryNames::DeclareFlow(const StoryFlow& flow, int parent) {
    const StoryPlaceKind kind = flow.IsFunction ? StoryPlaceKind::Function : StoryPlaceKind::Flow;
    // Taken before DeclarePlace adds the entry, which makes it the number of this very flow and
    // the parent of its labels and stitches.
    const auto number = static_cast<int>(_program.Places.size());
    DeclarePlace(parent < 0 ? flow.Name : FullName(parent, flow.Name), parent, kind, flow.Position);
    DeclareLabels(flow.Block, number);
    for (const StoryFlow& stitch : flow.Stitches) DeclareFlow(stitch, number);
}

void StoryNames::DeclareLabels(const StoryBlock& block, int flow) {
    for (const StoryItem& item : block) {
        if (!item.Label.empty()) {
            DeclarePlace(FullName(flow, item.Label), flow, StoryPlaceKind::Label, item.Position);
        }
        DeclareLabels(item.Contents, flow);
    }
}

// Labels inside of branches belong to the flow around them, however deep they stand.
void StoryNames::DeclareLabels(const StoryContents& contents, int flow) {
    for (const StoryContent& content : contents) {
        const auto* conditional = std::get_if<StoryConditional>(&content);
        if (!conditional) continue;
        for (const StoryBranch& branch : conditional->Branches) DeclareLabels(branch.Block, flow);
    }
}

void StoryNames::DeclarePlace(std::string name, int parent, StoryPlaceKind kind, StoryPosition position) {
    const auto number = static_cast<int>(_program.Places.size());
    if (!_places.emplace(name, number).second || _variables.contains(name)) {
        _messages.Report(StoryMessageKind::Error, position, fmt::format("The name \"{}\" is taken already.", name));
    }
    _program.Places.push_back({std::move(name), parent, kind});
}

}
