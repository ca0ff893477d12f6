/*
 * Lets the Audio command of a dialogue play a sound: the one entry of Funcs ties the command to a
 * handler, which hands the first argument to the sound player as a one-shot.
 */
#pragma once

#include "Features/Dialogues/Player/DialogueFuncRegistry.h"
#include "Features/Dialogues/Script/DialogueUtils.h"
#include "Framework/Sound/SoundPlayer.h"

namespace Nimb::Game {

class SoundFuncProvider : public Object {
public:
    explicit SoundFuncProvider(Framework::SoundPlayer& soundPlayer) : _soundPlayer(soundPlayer) {}

    static std::vector<DialogueFunc<SoundFuncProvider>> Funcs() {
        return {{DialogueFuncType::Audio, &SoundFuncProvider::PlaySoundEffect}};
    }

private:
    void PlaySoundEffect(const CommandArguments& arguments) {
        _soundPlayer.PlayOneShot(DialogueUtils::ArgumentAt(arguments, 0));
    }

    Framework::SoundPlayer& _soundPlayer;
};

}
