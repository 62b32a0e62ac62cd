/*
 * Turns the JSON description of an instrument into an Instrument with its layers. ReadInstrument
 * hands each entry of "layers" to ReadLayer, which passes its own fields on to ReadMotion and the
 * nested filter object to ReadFilter. An absent number keeps the default of the struct, because
 * that default is passed as the standard. Objects with fixed field names are closed with
 * RefuseOthers once their last field has been read.
 */
#include "instrument.h"

#include <map>

namespace sound {
namespace {

template <typename Value>
Value Choose(Fields& fields, const std::string& name, const std::map<std::string, Value>& choices,
             const std::string& standard) {
    const std::string choice = fields.Text(name, standard);
    const auto found = choices.find(choice);
    if (found == choices.end()) {
        fields.Fail("\"" + name + "\" cannot be \"" + choice + "\"");
    }
    return found->second;
}

void ReadFilter(Fields fields, Layer& layer) {
    layer.filter = Choose<FilterKind>(
        fields, "kind", {{"low", FilterKind::Low}, {"high", FilterKind::High}, {"band", FilterKind::Band}},
        "low");
    layer.filterAt = fields.Number("at", layer.filterAt);
    // Must follow the line for "at", whose result is the standard here: a filter with "at" 4 and
    // no "end" gets filterEnd 4, not the struct's 1.
    layer.filterEnd = fields.Number("end", layer.filterAt);
    layer.filterSeconds = fields.Number("seconds", layer.filterSeconds);
    layer.filterQ = fields.Number("q", layer.filterQ);
    fields.RefuseOthers();
}

// Takes the fields by reference, unlike ReadFilter: the four group names must be noted in the
// caller's own set, or RefuseOthers in ReadLayer would reject them.
void ReadMotion(Fields& fields, Layer& layer) {
    Fields fm = fields.Object("fm");
    layer.fmRatio = fm.Number("ratio", layer.fmRatio);
    layer.fmDepth = fm.Number("depth", layer.fmDepth);
    layer.fmDecay = fm.Number("decay", layer.fmDecay);
    fm.RefuseOthers();
    Fields bend = fields.Object("bend");
    layer.bend = bend.Number("from", layer.bend);
    layer.bendSeconds = bend.Number("seconds", layer.bendSeconds);
    bend.RefuseOthers();
    Fields vibrato = fields.Object("vibrato");
    layer.vibrato = vibrato.Number("depth", layer.vibrato);
    layer.vibratoRate = vibrato.Number("rate", layer.vibratoRate);
    layer.vibratoGrowth = vibrato.Number("growth", layer.vibratoGrowth);
    vibrato.RefuseOthers();
    Fields flutter = fields.Object("flutter");
    layer.flutter = flutter.Number("depth", layer.flutter);
    layer.flutterRate = flutter.Number("rate", layer.flutterRate);
    flutter.RefuseOthers();
}

Layer ReadLayer(Fields fields) {
    Layer layer;
    layer.wave = Choose<Wave>(fields, "wave",
                              {{"sine", Wave::Sine},
                               {"triangle", Wave::Triangle},
                               {"saw", Wave::Saw},
                               {"noise", Wave::Noise},
                               {"string", Wave::String}},
                              "sine");
    layer.ratio = fields.Number("ratio", layer.ratio);
    layer.level = fields.Number("level", layer.level);
    layer.attack = fields.Number("attack", layer.attack);
    layer.decay = fields.Number("decay", layer.decay);
    layer.sustain = fields.Number("sustain", layer.sustain);
    layer.release = fields.Number("release", layer.release);
    layer.brightness = fields.Number("brightness", layer.brightness);
    ReadMotion(fields, layer);
    // ReadFilter takes a missing "kind" for "low", so without this check a layer that has no
    // filter would get a low one instead of staying at FilterKind::None.
    if (fields.Has("filter")) {
        ReadFilter(fields.Object("filter"), layer);
    }
    fields.RefuseOthers();
    if (layer.attack <= 0 || layer.decay <= 0 || layer.release <= 0) {
        fields.Fail("attack, decay and release must be longer than nothing");
    }
    return layer;
}

}  // namespace

Instrument ReadInstrument(Fields fields) {
    Instrument instrument;
    instrument.level = fields.Number("level", instrument.level);
    instrument.reverb = fields.Number("reverb", instrument.reverb);
    instrument.pan = fields.Number("pan", instrument.pan);
    Fields layers = fields.Object("layers");
    // Layer names are free and serve only complaints. The layers end up in alphabetical order, in
    // which the JSON library keeps its keys.
    for (const std::string& name : layers.OtherNames()) {
        instrument.layers.push_back(ReadLayer(layers.Object(name)));
    }
    // Comes before the check for layers, so that a misspelt "layers" is reported by its wrong
    // name.
    fields.RefuseOthers();
    if (instrument.layers.empty()) {
        fields.Fail("has no \"layers\"");
    }
    return instrument;
}

}  // namespace sound
