/*
 * Declares the commands by which scripts control characters, day and night, and image effects. The
 * methods are private and reachable from outside through the table that Funcs returns.
 */
#pragma once

#include "Features/Dialogues/Player/DialogueFuncRegistry.h"
#include "Game/Openers/Character.h"

namespace Nimb::Game {

class CharacterRepo;
class StageDirector;

// Lets characters come, move and go.
class CharFuncProvider : public Object {
public:
    CharFuncProvider(CharacterRepo& characters, StageDirector& stage) : _characters(characters), _stage(stage) {}

    static std::vector<DialogueFunc<CharFuncProvider>> Funcs();

private:
    void CharOn(const CommandArguments& arguments);
    void PipoOn(const CommandArguments& arguments);
    // One who stands on the stage already stays in place.
    void PutOn(const CommandArguments& arguments, const std::shared_ptr<Character>& character);
    // Commands that return a task take their arguments by value, the others by reference.
    Task<> CharOff(CommandArguments arguments);
    Task<> Tween(CommandArguments arguments);
    Task<> CharLookAt(CommandArguments arguments);
    void CharPlayAnimation(const CommandArguments& arguments);
    void SetDayNight(const CommandArguments& arguments);
    void ShaderOn(const CommandArguments& arguments);
    void ShaderOff(const CommandArguments& arguments);

    // Both are only referenced, so they must outlive this provider.
    CharacterRepo& _characters;
    StageDirector& _stage;
};

}
