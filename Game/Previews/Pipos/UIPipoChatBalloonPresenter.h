#pragma once

#include "Base/Types/PipoKeys.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tweens/Fwd.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// What a Pipo says, one line after the other.
class UIPipoChatBalloonPresenter : public Component {
public:
    // Begins anywhere among its lines.
    void LoadContents(PerkKey perkKey);
    void ShowNextChat();
    static void Describe(ComponentRecord<UIPipoChatBalloonPresenter>& record);

private:
    // Empty for a Pipo that says nothing.
    std::string GetChat();

    Handle<UIText> _chatText;
    std::vector<Handle<TweenAnimation>> _tweens;
    const Data::PerkPipoRichTable* _perkPipoRichTable = nullptr;
    const TextRepo* _textRepo = nullptr;
    std::vector<TextKey> _chats;
    std::size_t _chatIndex = 0;
};

}
