#pragma once

#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Profiles/Fwd.h"

namespace Nimb::Game {

// Says how much is new in one of the logs, or in both.
class NewSocialLogNumberDotPresenter : public Component {
public:
    // The sum of those that count.
    enum LogType { None = 0, SocialLog = 1, GiftLog = 2 };

    void ManualUpdate();

    void OnStart() override;
    void OnDestroy() override { _changes.Dispose(); }
    static void Describe(ComponentRecord<NewSocialLogNumberDotPresenter>& record);

private:
    void Show(bool isActive);

    Handle<SceneObject> _badge;
    Handle<UIText> _countText;
    int _logTypeFlag = SocialLog | GiftLog;
    // Changes only when its owner says so.
    bool _isManualUpdate = false;
    NewSocialLogRedDotFlag* _newSocialLogRedDotFlag = nullptr;
    Subscription _changes;
};

}
