/*
 * Fills the container of a dialogue's screen with the stage, the characters and the registry of
 * command functions, then lets the separately registered parts and two function providers add to
 * that registry.
 */
#include "Features/Dialogues/Player/DialoguePlayerInstaller.h"

#include "Features/Dialogues/Characters/CharacterRepo.h"
#include "Features/Dialogues/Player/DialogueFuncRegistry.h"
#include "Features/Dialogues/Stage/CharFuncProvider.h"
#include "Features/Dialogues/Stage/SoundFuncProvider.h"
#include "Features/Dialogues/Stage/StageDirector.h"

namespace Nimb::Game {

namespace {
// Nothing reads this object. Constructing it when the program starts is what registers the
// component.
const RegisterComponent<DialoguePlayerInstaller> registeredDialoguePlayerInstaller;
}

void DialoguePlayerInstaller::InstallBindings(Container& container) {
    container.BindSingle(*_stageDirector);
    container.BindSingle(std::make_shared<CharacterRegistry>(_characterRegistry.target));
    container.BindSingle<CharacterRepo>();
    container.BindSingle<DialogueFuncRegistry>();
    // Resolved only after its binding above, since the parts and the providers below add their
    // functions to this one registry.
    auto& funcs = container.Resolve<DialogueFuncRegistry>();
    for (const RegisterDialoguePart::Install install : RegisterDialoguePart::All()) install(container, funcs);
    funcs.Register<SoundFuncProvider>().Register<CharFuncProvider>();
}

void DialoguePlayerInstaller::Describe(ComponentRecord<DialoguePlayerInstaller>& record) {
    using Self = DialoguePlayerInstaller;
    record.Fields<&Self::_stageDirector>();
    record.Injects<&Self::_characterRegistry>();
}

}
