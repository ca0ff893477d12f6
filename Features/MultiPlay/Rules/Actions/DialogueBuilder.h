#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "Base/Types/PipoKeys.h"
#include "Features/MultiPlay/Model/Tokens/ChoiceTokens.h"
#include "Features/MultiPlay/Model/Tokens/VariableTokens.h"

namespace Nimb::Game {

// Writes the story that a player is told, as the game's own dialogues are written.
struct DialogueBuilder {
    std::string Script;
    // To which the story refers by their places, so that nothing in them is taken for a command.
    std::vector<std::string> Texts;
    // Of each choice, the switch that keeps the answer.
    std::vector<PlayerScoreKey> Switches;

    void SetSpeaker(PerkKey pipo, DialogueSpeakerPositionType position, const std::string& pose);
    // Says nothing of a side on which nobody stands.
    void DismissSpeaker(DialogueSpeakerPositionType position);
    void ShowText(std::string text);
    void ShowChoices(std::string first, std::string second, PlayerScoreKey answer);
    // Empty when there is nothing to tell.
    std::string Finish() const;

private:
    // Throws an ArgumentOutOfRangeException for what is no side.
    std::optional<PerkKey>& At(DialogueSpeakerPositionType position);
    int AddText(std::string text);

    std::array<std::optional<PerkKey>, 2> _stage;
};

}
