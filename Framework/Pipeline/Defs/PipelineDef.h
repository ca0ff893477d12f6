#pragma once

#include <vector>

#include "Framework/Pipeline/Defs/Authored.h"
#include "Framework/Pipeline/Fwd.h"

// How a value reaches a widget, as authored with the view:
//     {"Plug": {"type": "CrystalChangePlugDef"},
//      "Action": {"type": "SetCurrencyTextWithTweenActionDef", "Text": "Crystals/Amount"}}
namespace Nimb::Framework {

// Names a value that a source knows.
struct PlugDef {
    using WithKinds = PlugDef;
    virtual ~PlugDef() = default;
    template <class T>
    static void Describe(Record<T>&) {}
};

// Settings of something that turns a value into another one.
struct ProcessorDef {
    using WithKinds = ProcessorDef;
    virtual ~ProcessorDef() = default;
    template <class T>
    static void Describe(Record<T>&) {}
};

// Settings of what shows the value.
struct ActionDef {
    using WithKinds = ActionDef;
    virtual ~ActionDef() = default;
    template <class T>
    static void Describe(Record<T>&) {}
};

struct PipelineDef {
    Authored<PlugDef> Plug;
    std::vector<Authored<ProcessorDef>> Processors;
    Authored<ActionDef> Action;

    static void Describe(Record<PipelineDef>& record);
};

}
