/*
 * Creates a speaker's portrait under the given parent: the NPC's name picks a row of the dialogue
 * characters, its ArtAsset names the template, and the NPC's emotion names the animation to play.
 */
#include "Framework/Widgets/Pipos/NpcPortraits.h"

#include "Data/Tables/Dialogues/DialogueTables.h"
#include "Data/Tables/Npc.h"

namespace Nimb::Framework {

INpcPortraitPresenter& CreateNpcUI(const Npc& npc, Transform& parent, IPipoAssetBundle& assetBundle,
                                   const DialogueCharTable& dialogueCharTable) {
    const std::string& artAsset = dialogueCharTable[npc.NpcName()].ArtAsset;
    INpcPortraitPresenter& portrait = assetBundle.InstantiatePortrait(artAsset, parent);
    portrait.Place().SetLocalPosition(Vector3::Zero);
    portrait.PlayAnimation(npc.Emotion());
    portrait.SetUpdateWhenOffScreen(true);
    return portrait;
}

}
