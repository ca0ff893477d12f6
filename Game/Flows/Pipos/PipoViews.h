#pragma once

#include "Base/Types/LevelKeys.h"
#include "Base/Types/PipoTypes.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Widgets/Pipos/UIPipoLevelIconListPresenter.h"
#include "Game/Flows/Fwd.h"

// What the player reads of a Pipo with a perk. Optional parts may be missing in a template.
namespace Nimb::Framework {
class UIElementSameTextGroup;
class UIPerkTalentIcon;
}

namespace Nimb::Game {

// What a Pipo brings to buildings of its kind, once the player has it.
class UISimplePerkCategoryPresenter : public Component {
public:
    void LoadContents(PerkKey perkKey, const PerkPipoDetailInfo& perkPipoDetailInfo, Level level,
                      PipoGainState pipoGainState);
    static void Describe(ComponentRecord<UISimplePerkCategoryPresenter>& record);

private:
    // Optional, both of them.
    Handle<Framework::UIElementSameTextGroup> _masteryText;
    Handle<UIText> _nextLevelMasteryText;
    // Shows what the category is called, and its icon.
    Handle<Framework::PipelineDefComponent> _pipelineDefComponent;
    Framework::IPipelineSystemFactory* _pipelineSystemFactory = nullptr;
};

// What only some Pipos can do, and how much of that at their level.
class UISimplePipoTalentPresenter : public Component {
public:
    // The talent may be null.
    void LoadContents(const PerkPipoTalentInfo* perkPipoTalentInfo, Level level, PipoGainState pipoGainState);
    static void Describe(ComponentRecord<UISimplePipoTalentPresenter>& record);

private:
    std::string GetTitle(const PerkPipoTalentInfo* talent) const;
    std::string GetDesc(const PerkPipoTalentInfo* talent, Level level, PipoGainState pipoGainState) const;
    std::string GetValue(const PerkPipoTalentInfo& talent, Level level, PipoGainState pipoGainState) const;

    Handle<Framework::UIPerkTalentIcon> _icon;
    // Optional, all three.
    Handle<UIText> _titleText;
    Handle<UIText> _descText;
    Handle<Framework::UIPipoLevelIconListPresenter> _pipoTalentLevelIconListPresenter;
    // Of values that rise.
    Color _talentNextLevelValueColor = Theme::Current().Primary;
    const TextRepo* _textRepo = nullptr;
    const ItemTable* _itemTable = nullptr;
};

class UISimplePipoPerkCategoryAndTalentPresenter : public Component {
public:
    void LoadContents(PerkKey perkKey, Level level, PipoGainState pipoGainState);
    static void Describe(ComponentRecord<UISimplePipoPerkCategoryAndTalentPresenter>& record);

private:
    Handle<UISimplePerkCategoryPresenter> _simplePerkCategoryPresenter;
    Handle<UISimplePipoTalentPresenter> _simplePipoTalentPresenter;
    // Optional, both of them. The controller has a state for each gain.
    Handle<Framework::UIPipoLevelIconListPresenter> _pipoLevelIconListPresenter;
    Handle<Framework::SimpleFSMController> _pipoGainStateFSMController;
    const PerkPipoRichTable* _perkPipoRichTable = nullptr;
    const PerkPipoRecordSet* _perkRecordSet = nullptr;
};

class UISimplePipoStoryPresenter : public Component {
public:
    void LoadContents(const std::string& headline, const std::string& story);
    static void Describe(ComponentRecord<UISimplePipoStoryPresenter>& record);

private:
    Handle<UIText> _headlineText;
    Handle<UIText> _storyText;
};

}
