/*
 * Reads terms from JSON, keeps the required ones and asks the player about them in one panel. Data
 * has to be set before the question is opened, and the answer goes to the delegate passed with it.
 * The panel and its delegate are kept as a pair, so that new data or another question can first
 * end the one still open.
 */
#include "Engine/Core/Log.h"
#include "Engine/Core/Text.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Native/NativePanel.h"
#include "Engine/Native/NativeTexts.h"
#include "Engine/Platform/Device.h"
#include "Engine/Records/Json.h"

namespace Nimb::Engine {

namespace {

struct Term {
    bool IsRequired = false;
    std::string Text, DetailUrl;

    static void Describe(Record<Term>& record) {
        using Self = Term;
        record.Field("is_required", &Self::IsRequired);
        record.Field("agreement_text", &Self::Text);
        record.Field("detail_url", &Self::DetailUrl);
    }
};

// For example, {"terms_contents":[{"is_required":true,"agreement_text":"Be kind"}]} gives one
// term.
struct TermList {
    std::vector<Term> Terms;

    static void Describe(Record<TermList>& record) { record.Field("terms_contents", &TermList::Terms); }
};

// Asks only for what the player cannot play without.
class TermsManager : public NativeObject {
public:
    TermsManager() {
        Method("isTermsMustOpen", &TermsManager::IsTermsMustOpen);
        Method("setTermsData", &TermsManager::SetTermsData);
        Method("openExtraTerms", &TermsManager::OpenExtraTerms);
        Method("clearTermsData", &TermsManager::ClearTermsData);
    }

private:
    static constexpr int userCancelled = 1;
    static constexpr int noData = 3;

    bool IsTermsMustOpen() { return !_terms.empty(); }
    void SetTermsData(const std::string&, const std::string&, const std::string& contents) {
        WithdrawQuestion();
        // Emptied before reading, so that contents that cannot be read do not leave the terms of
        // an earlier call.
        _terms.clear();
        RunLogged([&] { _terms = Json::Read<TermList>(contents).Terms; });
        // From here on the list holds required terms alone, so a list of optional ones counts as
        // nothing to ask.
        std::erase_if(_terms, [](const Term& term) { return !term.IsRequired; });
    }
    void ClearTermsData() { _terms.clear(); }

    void OpenExtraTerms(const NativeReference&, const NativeReference& delegate) {
        WithdrawQuestion();
        // Without terms no panel opens, and the delegate gets an error with 3 rather than a
        // success.
        if (_terms.empty()) return Native::CallBack(delegate, "onError", {noData});
        std::vector<std::string> texts;
        for (const Term& term : _terms) texts.push_back(term.Text);
        // Owns a copy, since clearTermsData may empty the list while the panel is still open.
        const auto read = [terms = _terms] {
            for (const Term& term : terms) {
                if (!term.DetailUrl.empty()) OpenUrl(term.DetailUrl);
            }
        };
        _asker = delegate;
        _panel = NativePanel::Open(
            NativeText("Terms.Title", "Terms of service"), Join("\n", texts),
            {{NativeText("Terms.Agree", "Agree"), [delegate] { Native::CallBack(delegate, "onSucceeded"); }},
             {NativeText("Terms.Read", "Read in the browser"), read, NativePanel::Then::StayOpen},
             {NativeText("Terms.Decline", "Decline"),
              [delegate] { Native::CallBack(delegate, "onError", {userCancelled}); }}});
    }

    // Another login brings its own question.
    void WithdrawQuestion() {
        // Relies on the handle being false once an answer has closed the panel; otherwise the same
        // delegate would be called a second time.
        if (_panel) {
            _panel->Close();
            Native::CallBack(_asker, "onError", {userCancelled});
        }
        _panel = nullptr;
        _asker = nullptr;
    }

    std::vector<Term> _terms;
    Handle<NativePanel> _panel;
    NativeReference _asker;
};

const RegisterNativeClass<TermsManager> registeredTermsManager("com.corvish.provisioning.manager.TermsManager");

}

}
