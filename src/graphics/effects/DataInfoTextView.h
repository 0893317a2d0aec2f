#pragma once
// Shows a number or a text in a text mesh. Subclasses say how it is written.

#include "engine/scene/Component.h"

#include <string>

namespace Engine {
class TextMesh;
}

class DataInfoTextView : public Engine::Component {
public:
    static void Describe(Engine::Class<DataInfoTextView>& type);

    virtual void UpdateView(int data) { UpdateText(FormatData(data)); }
    virtual void UpdateView(float data) { UpdateText(FormatData(data)); }
    virtual void UpdateView(const std::string& data) { UpdateText(FormatData(data)); }
    void UpdateText(const std::string& text);

protected:
    virtual std::string FormatData(int data) const;
    virtual std::string FormatData(float data) const;
    virtual std::string FormatData(const std::string& data) const { return data; }

private:
    Engine::Ref<Engine::TextMesh> m_TextMesh;
};
