// Words that many screens say.
#pragma once
#include "frame/text8.h"

namespace tavrelo {

inline constexpr text8 yes_label{"SIM", "YES", "SÍ", "SÌ", "OUI", "是", "ДА", "はい"};
inline constexpr text8 no_label{"NÃO", "NO", "NO", "NO", "NON", "否", "НЕТ", "いいえ"};
inline constexpr text8 are_you_sure_label{"VOCÊ TEM CERTEZA?", "ARE YOU SURE?", "¿ESTÁS SEGURO?", "SEI SICURO?",
                                          "ÊTES-VOUS SÛR ?",   "你确定吗？",    "ВЫ УВЕРЕНЫ?",    "よろしいですか？"};
inline constexpr text8 cancel_label{"CANCELAR", "CANCEL", "CANCELAR", "ANNULLA",
                                    "ANNULER",  "取消",   "ОТМЕНА",   "キャンセル"};
inline constexpr text8 apply_label{"APLICAR", "APPLY", "APLICAR", "APPLICA", "APPLIQUER", "应用", "ПРИМЕНИТЬ", "適用"};
inline constexpr text8 unknown_label{"Desconhecido", "Unknown", "Desconocido", "Sconosciuto", "Inconnu", "未知", "Неизвестно", "不明"};
inline constexpr text8 back_label{"Voltar", "Back", "Volver", "Indietro", "Retour", "返回", "Назад", "戻る"};
inline constexpr text8 close_label{"FECHAR", "CLOSE", "CERRAR", "CHIUDI", "FERMER", "关闭", "ЗАКРЫТЬ", "閉じる"};
inline constexpr text8 sell_label{"VENDER", "SELL", "VENDER", "VENDI", "VENDRE", "出售", "ПРОДАТЬ", "売る"};
inline constexpr text8 buy_label{"COMPRAR", "BUY", "COMPRAR", "ACQUISTA", "ACHETER", "购买", "КУПИТЬ", "購入"};
inline constexpr text8 price_label{"Preço", "Price", "Precio", "Prezzo", "Prix", "价格", "Цена", "価格"};

}  // namespace tavrelo
