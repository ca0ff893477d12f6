#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Screens/Fwd.h"
#include "Framework/Screens/Notices/GameServices.h"

namespace Nimb::Framework {

// How far the player has come with something.
class UINoticeQuest : public Component {
public:
    void LoadContents(const PlayCondition& conditionInfo, const PlayConditionProgress& progress);
    static void Describe(ComponentRecord<UINoticeQuest>& record);

private:
    // The second state is for what is done.
    Handle<SimpleFSMController> _fsmController;
    Handle<UIText> _textTitle;
    Handle<UIText> _textCount;
    Optional<IPlayConditionTextBuilder> _conditionTexts;
};

}
