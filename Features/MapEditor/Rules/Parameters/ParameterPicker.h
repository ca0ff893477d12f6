#pragma once

#include "Features/MapEditor/Rules/Parameters/SelectSharedObjectFlow.h"
#include "Features/MapEditor/Rules/Texts/PlayRuleTextBuilder.h"
#include "Features/MultiPlay/Model/Contexts/PlayRuleContextEdited.h"

namespace Nimb::Data {
class TextRepo;
}

namespace Nimb::Framework {
class InputPopupOpener;
}

namespace Nimb::Model {
class PerkPipoRecordSet;
}

namespace Nimb::Game {

class PlayMapNameInputPopupOpener;
class SelectPopupOpener;
class StockSelectionPopupOpener;

using TokenPointer = std::shared_ptr<IPlayRuleParameterToken>;

// What is chosen, and for which place of a rule.
struct ParameterQuestion {
    // A class of tokens, never an interface.
    const ParameterType* Type = nullptr;
    // What was there before. May be null.
    TokenPointer Last;
    // Null for conditions, which can speak of nothing around them.
    std::shared_ptr<const PlayRuleContextEdited> Context;
    PlayRuleConstantRepo* Constants = nullptr;
    // The sentence, above each prompt.
    PlayRuleTextFormat TextFormat;
    // The index of the parameter.
    int Index = 0;
};

// Lets the player choose a parameter. Some take several questions, one after the other; cancelling one of them cancels
// all. Each class of tokens has a function for it in ParameterQuestions.cpp.
class ParameterPicker : public Object {
public:
    // What the questions are asked with.
    struct Services {
        const PlayRuleNames& Names;
        const PlayRuleTextBuilder& TextBuilder;
        SelectPopupOpener& Lists;
        PlayMapNameInputPopupOpener& Inputs;
        Framework::InputPopupOpener& Sliders;
        SelectSharedObjectFlow& SharedObjects;
        StockSelectionPopupOpener& Looks;
        const PerkPipoRecordSet& PerkPipos;
    };

    explicit ParameterPicker(const Services& services) : _services(services) {}

    // A new token of that class. Throws an ArgumentOutOfRangeException for a class without a function.
    Task<TokenPointer> OpenParameterSelectPopupAsync(ParameterQuestion question) const;

private:
    const Services& _services;
};

}
