#pragma once

#include "Base/Types/PlayMapKeys.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

struct SetGlobalScoreUIMessage;

// How far a score of the whole map has come, for those to whom the rules show it.
class UIPlayMapGlobalScoreGauge : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UIPlayMapGlobalScoreGauge>& record);

private:
    void OnHandleSetGlobalScoreUIMessage(const SetGlobalScoreUIMessage& message);
    void Refresh() const;

    Handle<SceneObject> _root;
    Handle<SlicedFilledImage> _gaugeFillImage;
    MultiPlayManager* _room = nullptr;
    PlayMapGlobalVariableStorage* _globalVariableStorage = nullptr;
    GlobalVariableKey _globalVariableKey;
    // Fills the gauge. Nothing is shown at 0.
    int _maxValue = 0;
    Subscriptions _news;
};

}
