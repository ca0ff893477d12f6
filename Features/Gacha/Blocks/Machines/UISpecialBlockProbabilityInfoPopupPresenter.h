/*
 * Declares the parts of the popup with the chances: a row with a name and a percentage, a grade
 * title, the group of rows that goes with it, and the popup that makes titles and groups from
 * templates.
 */
#pragma once

#include <vector>

#include "Base/Types/BlockKeys.h"
#include "Data/Tables/BlockGrade.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/ScrollRect.h"
#include "Engine/Interface/UIText.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Game {

// Taken apart by position when the rows are made, so a new member or another order breaks the loop
// in UISpecialBlockProbabilityCellInfoPresenter::LoadContent.
struct SpecialBlockProbabilityInfo {
    std::string BlockName;
    // In percent.
    float Probability = 0;
};

class UISpecialBlockProbabilityInfoPresenter : public Component {
public:
    // The value arrives as finished text; the group of rows has formatted the number before.
    void LoadContent(const std::string& blockName, const std::string& value);
    static void Describe(ComponentRecord<UISpecialBlockProbabilityInfoPresenter>& record);

private:
    Handle<UIText> _nameText, _valueText;
};

class UISpecialBlockProbabilityCellTitlePresenter : public Component {
public:
    void LoadContents(BlockGrade grade);
    static void Describe(ComponentRecord<UISpecialBlockProbabilityCellTitlePresenter>& record);

private:
    Handle<Framework::UIElementBlockGradeBadge> _gradeBadge;
};

// The blocks of one grade.
class UISpecialBlockProbabilityCellInfoPresenter : public Component {
public:
    void LoadContent(const std::vector<SpecialBlockProbabilityInfo>& rows);

    // The row template must not show by itself. LoadContent copies it and makes the copies active.
    void OnAwake() override { _infoGo->SetActive(false); }
    static void Describe(ComponentRecord<UISpecialBlockProbabilityCellInfoPresenter>& record);

private:
    // Seen beside several blocks.
    Handle<CanvasGroup> _rightMenuCanvasGroup;
    // How the probability is written, such as "{0:0.##} %".
    std::string _format;
    Handle<SceneObject> _infoGo;
};

// How likely each block of a pool is, each time that a box is opened.
class UISpecialBlockProbabilityInfoPopupPresenter : public Component {
public:
    void LoadContents(SpecialBlockGachaPoolKey pool);

    void OnAwake() override;
    static void Describe(ComponentRecord<UISpecialBlockProbabilityInfoPopupPresenter>& record);

private:
    Handle<ScrollRect> _scrollView;
    Handle<UISpecialBlockProbabilityCellTitlePresenter> _titleTemplate;
    Handle<UISpecialBlockProbabilityCellInfoPresenter> _infoTemplate;
    // The pool's rows give the weights, while grade and name come from the block table below.
    const SpecialBlockGachaPoolTable* _pools = nullptr;
    const BlockDetailTable* _blocks = nullptr;
    const TextRepo* _textRepo = nullptr;
    Container* _container = nullptr;
};

}
