/*
 * Shows a fixed list of residents beside a detail view of the chosen one. A click goes from a
 * cell's OnClick to the panel's Select, which stores the index, fills the detail view and
 * refreshes the rows. The index into residents stands for a resident throughout, and it also picks
 * the portrait. Each Describe lists the handles of its class, so a new part of a view needs an
 * entry there.
 */
#include <fmt/format.h>

#include "Engine/Core/Format.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Samples/Interface.h"
#include "Samples/Portrait.h"

// A list with the details of what is chosen in it.
namespace Nimb::Samples {

using namespace Engine;

namespace {

// The texts are string literals, so plain pointers to them stay valid. Happiness is a fraction
// from 0 to 1. An entry may leave out IsNew, which is then false.
struct ResidentInfo {
    const char* Name;
    const char* Job;
    const char* Story;
    int Level;
    float Happiness;
    bool IsNew = false;
};
const std::vector<ResidentInfo> residents{
    {"Mira Solberg", "Baker", "Up before the sun, and never without flour on her nose. Her rolls are gone by nine.", 14,
     0.86f},
    {"Tomas Ek", "Gardener", "Talks to every tree in the park. Some say that they answer.", 9, 0.64f, true},
    {"Juna Park", "Architect", "Drew the new harbour on the back of a menu and is rather proud of it.", 21, 0.92f},
    {"Otto Brandt", "Tram driver", "Knows every passenger by name and every bend by heart.", 5, 0.41f},
    {"Lise Moreau", "Painter", "Has promised the town hall a new ceiling. The old one was white.", 12, 0.73f},
    {"Ben Adeyemi", "Fisherman", "Came for a weekend, bought a boat on Sunday, and stayed.", 7, 0.58f, true},
    {"Sora Tanaka", "Teacher", "Takes her class outside whenever the weather is good, and also when it is not.", 16,
     0.81f},
    {"Ines Duarte", "Musician", "Plays on the square each evening. The pigeons are her most faithful audience.", 11,
     0.69f},
};

class UIResidentCell : public Component {
public:
    Event<int> OnClick;

    // A cell may be filled again for another row, so each part is set every time, even the dot and
    // the mark when they are off. The index must lie within residents, as operator[] does not
    // check it.
    void LoadContents(int index, bool isSelected) {
        const ResidentInfo& resident = residents[static_cast<std::size_t>(index)];
        _index = index;
        _portrait->Sprite = PortraitOf(index);
        _nameText->Text = resident.Name;
        _jobText->Text = resident.Job;
        _levelText->Text = fmt::format("Lv. {}", resident.Level);
        _newDot->SetActive(resident.IsNew);
        _selected->SetActive(isSelected);
    }
    // Sends the index from the latest LoadContents, so one subscription serves whatever row the
    // cell shows.
    void HandleOnClick() { OnClick(_index); }

    static void Describe(ComponentRecord<UIResidentCell>& record) {
        using Self = UIResidentCell;
        record.Fields<&Self::_portrait, &Self::_nameText, &Self::_jobText, &Self::_levelText, &Self::_newDot,
                      &Self::_selected>();
        record.Operations<&Self::HandleOnClick>();
    }

private:
    Handle<UIImage> _portrait;
    Handle<UIText> _nameText;
    Handle<UIText> _jobText;
    Handle<UIText> _levelText;
    Handle<SceneObject> _newDot;
    Handle<SceneObject> _selected;
    int _index = 0;
};

class UIResidentDetailPresenter : public Component {
public:
    void LoadContents(int index) {
        const ResidentInfo& resident = residents[static_cast<std::size_t>(index)];
        _portrait->Sprite = PortraitOf(index);
        _nameText->Text = resident.Name;
        _storyText->Text = resident.Story;
        _levelText->Text = std::to_string(resident.Level);
        // The rent is 120 for each level, so level 14 gives 1680. The level is widened to 64 bits
        // before it is multiplied.
        _rentAmountText->Text = FormatNumber(std::int64_t{resident.Level} * 120, "N0");
        // The fraction becomes a whole percentage, so 0.41 reads as 41 %, while the bar below
        // takes the fraction itself.
        _happinessRateText->Text = fmt::format("{:.0f} %", resident.Happiness * 100);
        _happinessBar->FillAmount = resident.Happiness;
    }

    static void Describe(ComponentRecord<UIResidentDetailPresenter>& record) {
        using Self = UIResidentDetailPresenter;
        record.Fields<&Self::_portrait, &Self::_nameText, &Self::_storyText, &Self::_levelText, &Self::_rentAmountText,
                      &Self::_happinessRateText, &Self::_happinessBar>();
    }

private:
    Handle<UIImage> _portrait;
    Handle<UIText> _nameText;
    Handle<UIText> _storyText;
    Handle<UIText> _levelText;
    Handle<UIText> _rentAmountText;
    Handle<UIText> _happinessRateText;
    Handle<SlicedFilledImage> _happinessBar;
};

class UIResidentsPanelPresenter : public Component {
public:
    void OnStart() override {
        _titleText->Text = "Residents";
        _residentList->Initialize(static_cast<int>(residents.size()), [this](ListView& list, int index) {
            ListViewItem& item = list.NewListViewItem();
            auto& cell = *item.GetComponent<UIResidentCell>();
            // std::exchange sets the flag and returns its old value, so an item is subscribed to
            // only the first time it comes by. Otherwise a reused cell would call Select several
            // times for one click.
            if (!std::exchange(item.IsInitialized, true)) {
                _subscriptions += cell.OnClick.Subscribe([this](int chosen) { Select(chosen); });
            }
            cell.LoadContents(index, index == _selected);
            return &item;
        });
        // Comes after Initialize, because Select refreshes the list.
        Select(0);
    }
    void HandleOnClickHelpMoving() { OpenScreen("UIMovingPopup"); }
    void HandleOnClickOptions() { OpenScreen("UIOptionsPopup"); }

    static void Describe(ComponentRecord<UIResidentsPanelPresenter>& record) {
        using Self = UIResidentsPanelPresenter;
        record.Fields<&Self::_titleText>();
        // Names the class of the rows. The callback in OnStart counts on each item having a
        // UIResidentCell.
        record.Field<&Self::_residentList>().With(MadeOf<UIResidentCell>());
        record.Fields<&Self::_detail>();
        record.Operations<&Self::HandleOnClickHelpMoving, &Self::HandleOnClickOptions>();
    }

private:
    void Select(int index) {
        // Stored before the refresh, because the row callback compares each index with _selected.
        // That is how the mark moves from the old row to the new one.
        _selected = index;
        _detail->LoadContents(index);
        _residentList->RefreshAllShownItems();
    }

    Handle<UIText> _titleText;
    Handle<ListView> _residentList;
    Handle<UIResidentDetailPresenter> _detail;
    // Kept in the panel, as the subscribed callbacks capture this.
    Subscriptions _subscriptions;
    int _selected = 0;
};

const RegisterComponent<UIResidentDetailPresenter> registeredUIResidentDetailPresenter;
// The string is the address by which the sample scenes open the panel.
const RegisterScreen<UIResidentsPanelPresenter> registeredUIResidentsPanelPresenter("UIResidentsPanel");

}

}
