#pragma once

#include <string>
#include <vector>

#include "Base/Types/TimeValues.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/UIText.h"
#include "Features/Mail/Fwd.h"

namespace Nimb::Game {

// A text that runs over the screen until its time is over.
class UIAnnouncementTickerPresenter : public Component {
public:
    // Of the notice that it shows.
    std::string Guid;

    // As the server sends it, in several languages.
    void LoadContents(const std::string& content, std::string guid, UtcTime closeTime);
    void LoadContents(const std::string& content, UtcTime closeTime);
    void CloseSelf() { Destroy(&Owner()); }

    void OnEnable() override { _animator->Play("Feature_AnnouncementTicker"); }
    void OnUpdate() override;
    static void Describe(ComponentRecord<UIAnnouncementTickerPresenter>& record);

private:
    // Copies side by side, so that the next one comes as the last one goes.
    std::vector<Handle<UIText>> _texts;
    Handle<HorizontalLayoutGroup> _layoutGroup;
    Handle<RectTransform> _contentTransform;
    Handle<Animator> _animator;
    // In a second.
    float _speed = 80;
    const TextRepo* _textRepo = nullptr;
    const IClock* _clock = nullptr;

    UtcTime _closeTime;
};

}
