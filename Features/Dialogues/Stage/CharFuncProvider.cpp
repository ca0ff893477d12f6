/*
 * Carries out the script commands that affect characters and the stage. Funcs maps each command
 * type to a method, which reads its arguments by position, finds characters through the repo and
 * leaves the staging to the director. Commands that take time return a task to wait for. Several
 * methods check their highest index with ArgumentAt first, which throws if it is missing, so the
 * lower ones can then be read directly.
 */
#include "Features/Dialogues/Stage/CharFuncProvider.h"

#include "Engine/Core/Text.h"
#include "Engine/Tasks/Await.h"
#include "Features/Dialogues/Characters/CharacterRepo.h"
#include "Features/Dialogues/Script/DialogueUtils.h"
#include "Features/Dialogues/Stage/StageDirector.h"

namespace Nimb::Game {

using DialogueUtils::ArgumentAt;

namespace {

// Case does not matter, so "true" gives Forward, but other words such as "yes" throw.
TweenDirection ParseDirection(const std::string& isForward) {
    if (EqualsIgnoreCase(isForward, "True")) return TweenDirection::Forward;
    if (EqualsIgnoreCase(isForward, "False")) return TweenDirection::Backward;
    throw FormatException("Neither True nor False: " + isForward);
}

}

std::vector<DialogueFunc<CharFuncProvider>> CharFuncProvider::Funcs() {
    return {{DialogueFuncType::CharOn, &CharFuncProvider::CharOn},
            {DialogueFuncType::CharOff, &CharFuncProvider::CharOff},
            {DialogueFuncType::PipoOn, &CharFuncProvider::PipoOn},
            {DialogueFuncType::PipoOff, &CharFuncProvider::CharOff},
            {DialogueFuncType::Tween, &CharFuncProvider::Tween},
            {DialogueFuncType::CharLookAt, &CharFuncProvider::CharLookAt},
            {DialogueFuncType::CharPlayAnimation, &CharFuncProvider::CharPlayAnimation},
            {DialogueFuncType::SetDayNight, &CharFuncProvider::SetDayNight},
            {DialogueFuncType::ShaderOn, &CharFuncProvider::ShaderOn},
            {DialogueFuncType::ShaderOff, &CharFuncProvider::ShaderOff}};
}

void CharFuncProvider::CharOn(const CommandArguments& arguments) {
    PutOn(arguments, _characters.GetNpc(NpcKey(ArgumentAt(arguments, 1))));
}

void CharFuncProvider::PipoOn(const CommandArguments& arguments) {
    PutOn(arguments, _characters.GetPipo(ArgumentAt(arguments, 1)));
}

void CharFuncProvider::PutOn(const CommandArguments& arguments, const std::shared_ptr<Character>& character) {
    // Read before anything is spawned, so a command without an animation throws and leaves the
    // stage as it was.
    const std::string& animation = ArgumentAt(arguments, 2);
    const CharacterOnStage* known = _stage.TryGetCharacterOnStage(character->Key);
    // The position in the first argument counts only for a newcomer. An unknown position is read
    // as None.
    ICharacterPortrait& portrait =
        known ? *known->Portrait : _stage.Spawn(DialogueUtils::ParseStagePosition(arguments[0]), character);
    portrait.PlayAnimation(animation);
}

Task<> CharFuncProvider::CharOff(CommandArguments arguments) {
    const StagePosition position = DialogueUtils::ParseStagePosition(ArgumentAt(arguments, 0));
    // When several share a position, the one who has been there longest leaves. The key is copied,
    // so it does not depend on the stage entry that is about to go.
    const CharacterKey key = _stage.OldestCharacterOnStage(position).Character->Key;
    if (arguments.size() > 1) return _stage.DespawnWithAnimationAsync(key, arguments[1]);
    _stage.Despawn(key);
    return {};
}

Task<> CharFuncProvider::Tween(CommandArguments arguments) {
    // The direction is optional, and Forward without a second argument.
    const TweenDirection direction = arguments.size() > 1 ? ParseDirection(arguments[1]) : TweenDirection::Forward;
    return _stage.PlayTweenAsync(ArgumentAt(arguments, 0), direction);
}

Task<> CharFuncProvider::CharLookAt(CommandArguments arguments) {
    const float duration = DialogueUtils::ParseFloat(ArgumentAt(arguments, 2));
    // The target's position is read once, so the turn does not follow a target that moves
    // meanwhile.
    const Vector3 target = _characters[arguments[1]]->Body->Position();
    const Engine::Tween turn = TweenLookAt(*_characters[arguments[0]]->Body, target, duration, TurnAxis::Y);
    // The lambda keeps its own copy of the tween, as the local one is gone when this method
    // returns.
    return WaitWhile([turn] { return turn.IsPlaying(); });
}

void CharFuncProvider::CharPlayAnimation(const CommandArguments& arguments) {
    const std::string& animation = ArgumentAt(arguments, 1);
    // Not everybody moves.
    Handle(_characters[arguments[0]]->Body->GetComponent<Animator>())->Play(animation);
}

void CharFuncProvider::SetDayNight(const CommandArguments& arguments) {
    const auto dayNight = ParseEnum<StageDayNight>(ArgumentAt(arguments, 0));
    if (!dayNight) throw ArgumentException("Neither Day nor Night: " + arguments[0]);
    _stage.SetDayNight(*dayNight);
}

void CharFuncProvider::ShaderOn(const CommandArguments& arguments) {
    const std::string& effect = ArgumentAt(arguments, 1);
    _stage.EnableUIRenderer(*_characters[arguments[0]], effect);
}

void CharFuncProvider::ShaderOff(const CommandArguments& arguments) {
    _stage.DisableUIRenderer(*_characters[ArgumentAt(arguments, 0)]);
}

}
