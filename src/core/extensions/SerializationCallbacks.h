#pragma once
// For records that are authored in one form and used in another. A field of such a type is told when its authored
// form is about to be copied, and when it has been read.

#include "engine/data/FieldType.h"

namespace Engine {
template <class T>
struct FieldTypeFor;
template <class T>
class RecordFieldType;
} // namespace Engine

template <class T>
concept HasSerializationCallbacks = requires(T& record) {
    record.OnBeforeSerialize();
    record.OnAfterDeserialize();
};

template <HasSerializationCallbacks T>
struct Engine::FieldTypeFor<T> final : FieldType {
    static const FieldType& Get() {
        static const FieldTypeFor type;
        return type;
    }
    std::string Describe() const override { return m_Record.Describe(); }
    std::shared_ptr<void> MakeValue() const override { return m_Record.MakeValue(); }
    void Read(void* to, const Authored& from, Reading& reading) const override {
        m_Record.Read(to, from, reading);
        reading.WhenReferencesAreSet([=, &reading] {
            try {
                static_cast<T*>(to)->OnAfterDeserialize();
            } catch (const std::logic_error& error) {
                reading.Fail(from, error.what());
            }
        });
    }
    void Copy(void* to, const void* from, const CopyMap& map) const override {
        T source = *static_cast<const T*>(from);
        source.OnBeforeSerialize();
        m_Record.Copy(to, &source, map);
        static_cast<T*>(to)->OnAfterDeserialize();
    }

private:
    RecordFieldType<T> m_Record;
};

// Marks a class for which no JSON is made.
struct IgnoreJsonCreationAttribute {};
